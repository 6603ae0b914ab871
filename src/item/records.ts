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
  /** The attribute's group. */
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
/** One SKU attribute with its selectable values. */
export interface SkuAttributeGroup {
  attrKey: string;
  skuAttributes?: readonly SkuValue[] | null;
}
export interface Sku {
  id: number;
  /** One value per SKU attribute; none for an item with a single SKU. */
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
  /** Additional pictures. */
  images?: readonly string[] | null;
  /** A one-line teaser. */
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
/** The activity that changes a SKU's price. */
export interface SkuActivity {
  activity?: ActivityRecord | null;
  /** Fen. */
  activityPrice?: number | null;
}
export interface OfferedActivity {
  activity: ActivityRecord;
  /** A mall-wide activity. */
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

/** The server's item data for one region and one SKU. */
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
  /** 11 and 12 are gift cards; items of 100 support only "buy now". */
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
  /** When a paid ebook becomes readable, ms. */
  downloadStartAt?: number | null;
  /** The ebook of a paper book, or the other way round. */
  relationItemId?: number | null;
  relationCount?: number | null;
  relationItemPrice?: number | null;
  relationItemIosPrice?: number | null;
}

/** One SKU's most recently fetched stock and activity. */
export interface Offer {
  selectedSkuStock: number;
  activityForSku: SkuActivity;
  /** The region changed or the item was reloaded since this was fetched. */
  isStale?: boolean;
}

/**
 * A cached item. All its data is kept in this record, so that two open pages never mix. The selected SKU is
 * the page's state, not the item's.
 */
export interface FullItem extends Omit<
  ItemAnswer,
  'selectedSkuStock' | 'activityForSku' | 'currentTime' | 'selectedSkuId'
> {
  itemStatus: 'added';
  rootCategoryId: number;
  /** The server's default SKU. */
  selectedSkuId: number | undefined;
  /** By SKU id; missing until fetched. */
  offers: Readonly<Record<number, Offer>>;
  /** Bought, or free and joined. */
  isPaid: boolean;
  isCourse: boolean;
  checkIfCollect?: boolean;
  itemComments?: ItemCommentSummary | null;
}
/** An item that no longer exists on the server. */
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
  /** By item: its recommendations. */
  recommends: Readonly<Record<string, readonly RecommendEntry[]>>;
  /** By item: its author's other works. */
  otherRecommends: Readonly<Record<string, readonly RecommendEntry[]>>;
  itemRelations: Readonly<Record<string, readonly RelatedItem[]>>;
  courses: Readonly<Record<string, CourseState>>;
  /** By `helpKey`. */
  friendHelpData: Readonly<Record<string, FriendHelpState>>;
}

interface ItemQuery {
  itemId: ItemId;
  skuId?: number;
  /** Comma-separated ids of province, city and district. Defaults to the shopper's region. */
  divisionIds?: string;
}

export interface ItemEffects extends LessonEffects, FriendHelpEffects {
  /** With `isRefresh`, updates only the SKU-dependent fields. */
  getFullItem: Act<ItemQuery & { isRefresh?: boolean }, true>;
  /** Refetches only the item's record. */
  getEbookItemDetail: Act<ItemQuery>;
  /** Fetches only the item's record, unless it is cached. */
  getItemDetail: Act<ItemQuery>;
  /** Fetches the item without caching it. */
  getFullItemStatus: Act<{ itemId: ItemId }, { isPaid: boolean; inCart: boolean; fullItem?: ItemAnswer }>;
  getDefaultRecommend: Act<{ itemId: ItemId; categoryId?: number; author?: string; subType?: 3 }>;
  getCommentsList: Act<{ params: CommentQuery }, CommentPage>;
  addCollect: Act<{ favoriteItemDTO: FavoriteItem }>;
  deleteCollect: Act<{ itemId: ItemId }>;
  /** Fetches a SKU's stock for a newly selected region. */
  addressInventory: Act<{ itemId: ItemId; address: StockAddress }>;
  getOuterCategory: Act<{ itemId: ItemId }>;
  getItemRelations: Act<{ itemId: ItemId }>;
  /** On low memory: drops the items that aren't on screen. They are reloaded when needed. */
  clearCacheItems(): void;
}

export interface ItemReducers {
  /** Merges fields into a cached item. */
  updateItem: { itemId: ItemId; fields: Partial<FullItem> };
}

declare module '../app/store/model' {
  interface Models {
    item: ModelOf<ItemState, ItemEffects, ItemReducers>;
  }
}
