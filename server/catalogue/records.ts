/** 1 goods, 2 book, 3 ebook, 4 partner's exercises, 5 course, 6 gift card on plastic, 7 electronic gift card. */
export type BusinessType = 1 | 2 | 3 | 4 | 5 | 6 | 7;

/** A front category; ids of 2, 3 and 4 digits are the three levels, a child's id begins with its parent's. */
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
  /** Fen, as everywhere. */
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
  /** Empty for goods. */
  author: string;
  translator: string;
  publisher: string;
  shopId: number;
  /** 定价, printed on the book. */
  listPrice: number;
  /** What the shop asks. */
  price: number;
  /** The App Store's price steps differ; only ebooks and courses have one. */
  iosPrice?: number;
  /** ISBN of a book, article number of other goods. */
  code: string;
  publishedAt: number;
  /** One line that makes the shopper curious. */
  hook: string;
  description: string;
  contents: string[];
  /** Size, material: what a goods' second line says. */
  spec: string;
  choices: Choice[];
  skus: Sku[];
  series?: Series;
  /** Of 5. */
  rating: number;
  commentCount: number;
  sales: number;
  courseType: 'audio' | 'video' | '';
  /** Lessons of a course. */
  lessons: number;
  /** 1 on sale, -1 taken off the shelf. */
  status: 1 | -1;
  /** The paper book of an ebook and the other way round. */
  relatedId?: number;
  /** What the picture of goods shows. */
  drawing: string;
  /** The corner tag. */
  tag?: { text: string; colour: string };
  presale?: Presale;
  /** The running price drop comes round again each so many days; no item's ends for good. */
  drop?: { price: number; days: number };
  /** A price drop that is announced before it begins. */
  plannedDrop?: { price: number; startAt: number; expiredAt: number };
}

export interface Presale {
  /** 0: the whole price is paid at once. */
  deposit: number;
  /** From when an ebook may be read. */
  downloadStartAt?: number;
  startAt: number;
  expiredAt: number;
}
