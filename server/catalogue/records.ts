/** 1 goods, 2 book, 3 ebook, 4 partner's exercises, 5 course, 6 physical gift card, 7 electronic gift card. */
export type BusinessType = 1 | 2 | 3 | 4 | 5 | 6 | 7;

/**
 * A category as shoppers see it. The three levels have ids of 2, 3 and 4 digits; a child's id starts with its
 * parent's.
 */
export interface Category {
  id: number;
  name: string;
  children: Category[];
}

export interface Shop {
  id: number;
  name: string;
  introduction: string;
  phone: string;
}

export interface Sku {
  id: number;
  /** One value for each of the item's choices, in their order. */
  values: string[];
  /** In fen. */
  price: number;
  stock: number;
  enabled: boolean;
}

export interface Choice {
  name: string;
  values: string[];
}

/** Other editions or volumes, each an item of its own. */
export interface Series {
  name: string;
  members: { itemId: number; alias: string }[];
}

export interface Item {
  id: number;
  /** As listed, with "（全二册）" and the like. */
  name: string;
  type: BusinessType;
  /** Its third-level category. */
  categoryId: number;
  /** Empty for goods other than books. */
  author: string;
  translator: string;
  publisher: string;
  shopId: number;
  /** 定价, printed on the book. */
  listPrice: number;
  /** The shop's selling price. */
  price: number;
  /** The price on iOS, in the App Store's price tiers. Only ebooks and courses have one. */
  iosPrice?: number;
  /** ISBN of a book, article number of other goods. */
  code: string;
  publishedAt: number;
  /** A one-line teaser. */
  hook: string;
  description: string;
  contents: string[];
  /** Size or material, shown as the second line for goods other than books. */
  spec: string;
  choices: Choice[];
  skus: Sku[];
  series?: Series;
  /** Out of 5. */
  rating: number;
  commentCount: number;
  sales: number;
  courseType: 'audio' | 'video' | '';
  /** A course's number of lessons. */
  lessons: number;
  /** 1 on sale, -1 taken off the shelf. */
  status: 1 | -1;
  /** Links an ebook and its printed edition, in both directions. */
  relatedId?: number;
  /** The name of the drawing in `pictures/goods/` that is used as its picture. */
  drawing: string;
  /** The corner tag. */
  tag?: { text: string; colour: string };
  presale?: Presale;
  /** A price drop that restarts every `days` days, so that the item always has one. */
  drop?: { price: number; days: number };
  /** A price drop that is announced before it begins. */
  plannedDrop?: { price: number; startAt: number; expiredAt: number };
}

export interface Presale {
  /** 0: the whole price is paid at once. */
  deposit: number;
  /** When the ebook becomes readable. */
  downloadStartAt?: number;
  startAt: number;
  expiredAt: number;
}
