import type { Act, ModelOf } from '../app/store/model';
import type { ItemId } from '../base/item-types';
import type { ItemTagRecord } from '../kit';
import type { CommentPage, CommentQuery, ItemCommentSummary } from './comments/records';
import type { CourseState, LessonEffects } from './course/records';
import type { RecommendEntry } from './recommend/records';
import type { FriendHelpEffects, FriendHelpState } from './friend-help/records';

export interface Attribute {
  attrKey: string;
  attrVal: string;
  /** The group that it came in. */
  group?: string;
}
export interface AttributeGroup {
  group: string;
  otherAttributes?: readonly Attribute[] | null;
}

/** One value that can be chosen, such as a colour. */
export interface SkuValue extends Attribute {
  showImage?: boolean | null;
  image?: string | null;
}
/** One choice to make. */
export interface SkuAttributeGroup {
  attrKey: string;
  skuAttributes?: readonly SkuValue[] | null;
}
export interface Sku {
  id: number;
  /** One value for each choice; none for an item that comes in one form. */
  attributes?: readonly Attribute[] | null;
  /** Fen. */
  price?: number | null;
  stockQuantity?: number | null;
  enable?: boolean | null;
  image?: string | null;
  extraPrice?: { originalPrice?: number | null } | null;
}

export interface ItemDTO {
  id: number;
  name: string;
  mainImage?: string;
  /** Further views of the thing. */
  images?: readonly string[] | null;
  /** A line that makes curious. */
  advertise?: string | null;
  /** Fen. */
  lowPrice?: number | null;
  /** 1 on sale; anything else isn't sold any more. */
  status: number;
  businessType?: number | string | null;
  itemCode?: string | null;
  shopId?: number;
  categoryId?: number;
  extra?: {
    /** Only courses have one. */
    courseType?: 'audio' | 'video' | '' | null;
    author?: string | null;
    docentImage?: string | null;
    docentBrief?: string | null;
    /** A course's material, as HTML. */
    reminder?: string | null;
    publisherId?: number | null;
  } | null;
  otherAttributes?: readonly AttributeGroup[] | null;
  skuAttributes?: readonly SkuAttributeGroup[] | null;
  tagList?: readonly ItemTagRecord[] | null;
}

/** A part of the long description; `content` is HTML. */
export interface DetailSection {
  title?: string | null;
  content?: string | null;
}
export interface FullItemDTO {
  item: ItemDTO;
  itemDetail?: {
    wapDetail?: readonly DetailSection[] | null;
    pcDetail?: readonly DetailSection[] | null;
  } | null;
  skus?: readonly Sku[] | null;
}

export interface ActivityRecord {
  id: number;
  /** `presell`: a presale with a deposit. `simple`, `simpleCategory`: a price drop. */
  code?: string;
  /** `freeOrder`: a presale that is reserved without paying. */
  subCode?: string;
  label?: string;
  desc?: string;
  startAt?: number | string | null;
  expiredAt?: number | string | null;
  extra?: { deposit?: number | null; downloadStartAt?: number | null } | null;
}
/** What sets the price of a SKU besides itself. */
export interface SkuActivity {
  activity?: ActivityRecord | null;
  /** Fen. */
  activityPrice?: number | null;
}
export interface OfferedActivity {
  activity: ActivityRecord;
  /** Of the shop as a whole. */
  platform?: boolean | null;
  display?: { key: string; details: Record<string, unknown> };
}
export interface ItemActivities {
  coupon?: readonly OfferedActivity[] | null;
  deduction?: readonly OfferedActivity[] | null;
  emit?: readonly OfferedActivity[] | null;
  emitFreeGift?: readonly OfferedActivity[] | null;
  friendHelp?: readonly OfferedActivity[] | null;
}

/** Other volumes or editions, each an item of its own. */
export interface ItemRelation {
  itemRelationIndex?: { name?: string } | null;
  itemRelationDetails: readonly RelationDetail[];
}
export interface RelationDetail {
  id: number;
  itemId: number;
  itemName?: string;
  alias?: string | null;
  icon?: string | null;
}

export interface DirectoryEntry {
  seqIndex: number;
  title: string;
  /** 0 at the top. */
  level?: number | null;
  /** Part of the trial. */
  include?: boolean | null;
  items?: readonly DirectoryEntry[] | null;
}

/** What the server knows of an item in a region, for one of its SKUs. */
export interface ItemAnswer {
  fullItemDTO: FullItemDTO;
  /** The SKU that stock and activity belong to. */
  selectedSkuId?: number | null;
  selectedSkuStock?: number | null;
  activityForSku?: SkuActivity | null;
  /** The server's clock, ms. */
  currentTime?: number;
  activities?: ItemActivities | null;
  itemRelation?: ItemRelation | null;
  /** 11 and 12 are gift cards; things of 100 are bought at once or not at all. */
  rootCategoryId?: number | null;
  ebook?: boolean | null;
  /** Bought by the signed-in user. */
  paid?: boolean | null;
  /** A free course that the user has joined. */
  myLesson?: boolean | null;
  inCart?: boolean | null;
  limitQuantityExclusive?: number | null;
  exclusive?: boolean | null;
  iosPrice?: number | null;
  /** An ebook's table of contents. */
  directory?: readonly DirectoryEntry[] | null;
  /** From when a paid ebook may be read, ms. */
  downloadStartAt?: number | null;
  /** The ebook of a paper book, or the other way round. */
  relationItemId?: number | null;
  relationCount?: number | null;
  relationItemPrice?: number | null;
  relationItemIosPrice?: number | null;
}

/** What one SKU costs and how many there are, as last heard. */
export interface Offer {
  selectedSkuStock: number;
  activityForSku: SkuActivity;
  /** Region or item have been loaded anew since. */
  isStale?: boolean;
}

/**
 * An item as the app holds it. Everything that belongs to it stands here, so that two open pages never show
 * each other's. Which SKU is chosen belongs to the page, not to the item.
 */
export interface FullItem extends Omit<
  ItemAnswer,
  'selectedSkuStock' | 'activityForSku' | 'currentTime' | 'selectedSkuId'
> {
  itemStatus: 'added';
  rootCategoryId: number;
  /** The SKU that the server puts forward. */
  selectedSkuId: number | undefined;
  /** By SKU; one that hasn't been asked for is missing. */
  offers: Readonly<Record<number, Offer>>;
  /** Bought, or free and joined. */
  isPaid: boolean;
  isCourse: boolean;
  checkIfCollect?: boolean;
  itemComments?: ItemCommentSummary | null;
}
/** The server has said that there is no such item any more. */
export interface RemovedItem {
  itemStatus: 'remove';
}

export interface RelatedItem {
  itemId: number;
  itemName?: string;
  itemImageUrl?: string;
  author?: string | null;
  /** 9 marks an ebook. */
  categoryId?: number;
  lowPrice?: number | null;
  iosPrice?: number | null;
}

export interface FavoriteItem {
  itemId: number;
  itemImageUrl?: string;
  itemName: string;
  shopId?: number;
}
export interface StockAddress {
  provinceId: ItemId;
  cityId: ItemId;
  regionId: ItemId;
  skuId: number;
  shopId?: number;
  rootCategoryId?: number;
}

export interface ItemState {
  items: Readonly<Record<string, FullItem | RemovedItem>>;
  /** Whether an item's last load has failed. */
  failed: Readonly<Record<string, boolean>>;
  /** How far the server's clock is ahead of the device's, ms. */
  clockLead: number;
  /** By item: its after-sale policy as HTML. */
  outerCategory: Readonly<Record<string, { policy?: string | null }>>;
  /** By item: what goes with it. */
  recommends: Readonly<Record<string, readonly RecommendEntry[]>>;
  /** By item: what else its author has written. */
  otherRecommends: Readonly<Record<string, readonly RecommendEntry[]>>;
  itemRelations: Readonly<Record<string, readonly RelatedItem[]>>;
  courses: Readonly<Record<string, CourseState>>;
  /** By `helpKey`. */
  friendHelpData: Readonly<Record<string, FriendHelpState>>;
}

interface ItemQuery {
  itemId: ItemId;
  skuId?: number;
  /** Comma-separated ids of province, city and district; the shopper's region unless given. */
  divisionIds?: string;
}

export interface ItemEffects extends LessonEffects, FriendHelpEffects {
  /** `isRefresh`: only what changes with the SKU. */
  getFullItem: Act<ItemQuery & { isRefresh?: boolean }, true>;
  /** The item's record alone, anew. */
  getEbookItemDetail: Act<ItemQuery>;
  /** The item's record alone, unless it is there. */
  getItemDetail: Act<ItemQuery>;
  /** Asks without keeping the answer. */
  getFullItemStatus: Act<{ itemId: ItemId }, { isPaid: boolean; inCart: boolean; fullItem?: ItemAnswer }>;
  getDefaultRecommend: Act<{ itemId: ItemId; categoryId?: number; author?: string; subType?: 3 }>;
  getCommentsList: Act<{ params: CommentQuery }, CommentPage>;
  addCollect: Act<{ favoriteItemDTO: FavoriteItem }>;
  deleteCollect: Act<{ itemId: ItemId }>;
  /** The stock of a SKU in a region just chosen. */
  addressInventory: Act<{ itemId: ItemId; address: StockAddress }>;
  getOuterCategory: Act<{ itemId: ItemId }>;
  getItemRelations: Act<{ itemId: ItemId }>;
  /** The device runs out of memory: what isn't on the screen goes, and is loaded again when it is needed. */
  clearCacheItems(): void;
}

export interface ItemReducers {
  /** Lays fields over an item that is held. */
  updateItem: { itemId: ItemId; fields: Partial<FullItem> };
}

declare module '../app/store/model' {
  interface Models {
    item: ModelOf<ItemState, ItemEffects, ItemReducers>;
  }
}
