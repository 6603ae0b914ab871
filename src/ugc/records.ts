import type { Id } from '../app/http/endpoints';
import type { ItemRelation, Sku, SkuActivity, SkuValue } from '../item/records';

// Ids are numbers, prices are in fen. Display-only times are strings formatted by the server.

export interface PostContentBlock {
  type: 'text' | 'image';
  /** The text, or the picture's URL. */
  data: string;
}

export interface Author {
  userId?: number;
  avatar?: string | null;
  nickName?: string | null;
  mobile?: string | null;
}

/** A post as its detail screen and the editor receive it. */
export interface PostDetail extends Author {
  id: number;
  status: number;
  createdAtStr?: string;
  title?: string | null;
  /** The JSON text of its blocks. */
  content?: string | null;
  brief?: string | null;
  /** Up to three URLs, joined by ",". */
  imageUrl?: string | null;
  columnId?: number | '' | null;
  itemInfo?: readonly LinkedGoods[] | null;
  voted?: boolean;
  votedNum?: number;
  remarkNum?: number;
  saved?: boolean;
  /** 0 the official account, 1 a merchant. */
  userTag?: number | null;
  highlight?: number;
  top?: number;
}
export type PostDraft = Pick<PostDetail, 'id' | 'columnId' | 'title' | 'content' | 'itemInfo'>;

/** A post or a draft in a list. The server names counts, tags and times differently here. */
export interface PostListItem extends Author {
  id: number;
  status?: number;
  userTag?: number | null;
  highLightTag?: number;
  topTag?: number;
  createdStrAt?: string;
  /** A draft's time. */
  createdAtStr?: string;
  title?: string | null;
  brief?: string | null;
  imageStr?: string | null;
  skus?: readonly PostSku[] | null;
  remarkNum?: number;
  voteNum?: number;
  voted?: boolean;
}

export interface PostSku {
  itemId: number;
  skuImage?: string;
  skuName?: string;
  skuAuthor?: string;
  skuPrice?: number | null;
  skuLinePrice?: number | null;
  skuStatus?: number | string;
  businessType?: number;
}

export interface PostAdvert {
  /** How many posts of the page come before it. */
  position: number;
  advertImage?: string;
  link?: string;
}

export interface ForumColumn {
  id: number;
  columnName: string;
}

export interface ForumProfile {
  userId: number;
  nickName?: string;
  nickname?: string;
  mobile?: string;
  avatarUrl?: string;
  brief?: string;
  remarkNum?: number;
  savedNum?: number;
}

// Goods

/** What a goods card shows. */
export interface Goods {
  mainImage?: string;
  imageUrl?: string;
  name?: string;
  author?: string | null;
  extra?: { author?: string | null } | null;
  price?: number | null;
  /** Replaces `price` when present, even if 0. */
  discountPrice?: number | null;
  status?: number | string;
  presell?: boolean;
  /** Part of a price-drop activity. */
  simple?: boolean;
  businessType?: number;
}
export interface LinkedGoods extends Goods {
  itemId: number;
  skuId?: number;
}
/** Goods chosen in the editor; `id` is the item's. */
export interface ChosenGoods extends Goods {
  id: number;
}

export interface PurchasedSku {
  skuId: number;
  itemId: number;
  skuName?: string;
  skuImg?: string;
  /** The unit price at the time of purchase. */
  salePrice?: number;
  itemBusinessType?: number;
  extra?: { author?: string } | null;
  /** The item as it is now; empty when it no longer exists. */
  itemInfo?: Pick<Goods, 'name' | 'mainImage' | 'status'> | null;
}

export interface TimedActivity {
  code?: string;
  startAt?: number | string | null;
  expiredAt?: number | string | null;
}
export interface GoodsSearchEntry extends ChosenGoods {
  lowPrice?: number;
  highPrice?: number;
  salePrice?: number | null;
  activities?: readonly (TimedActivity & { discountPrice?: number })[] | null;
}

export type PriceField = 'originalPrice' | 'androidPrice' | 'iosPrice' | 'pcPrice' | 'h5Price';
export interface SkuDTO extends Sku {
  extraPrice?: { [Field in PriceField]?: number | null } | null;
}
export interface ItemDetailsEntry {
  item: ChosenGoods & {
    shopId?: number;
    skuAttributes?:
      | readonly {
          attrKey: string;
          skuAttributes: readonly (SkuValue & { unit?: string | null; thumbnail?: string | null })[];
        }[]
      | null;
  };
  skus?: readonly SkuDTO[] | null;
  /** The requested SKU, or else the item's default. */
  selectedSkuId?: number | null;
  itemRelation?: ItemRelation | null;
  activityForSku?: SkuActivity | null;
}
export interface ItemReference {
  itemId: number;
  skuId?: number;
}

// Comments

export interface Remark extends Omit<Author, 'nickName'> {
  id: number;
  content?: string;
  createdDateStr?: string;
  voted?: boolean;
  votedNum?: number;
  isPostCreator?: boolean;
}
export interface PostComment extends Remark, Author {
  commentDetailInfoList?: readonly PostReply[] | null;
}
export interface PostReply extends Remark {
  /** The author's name. */
  createUser?: string | null;
  createdAtStr?: string;
  targetUser?: string | null;
  targetUserMobile?: string | null;
}
export interface CommentsAnswer {
  commentInfos?: readonly (PostComment | null)[] | null;
  total?: number;
  postStatus?: number;
}

export interface MyCommentRecord extends Pick<Author, 'nickName' | 'avatar'> {
  id: number;
  /** 0 a comment on a post, else a reply. */
  bizCode: number;
  postId: number;
  /** Empty where the post is hidden or deleted, as is `targetContent`. */
  postTitle?: string;
  content?: string;
  /** The comment that starts the thread. */
  targetCommentId: number;
  targetContent?: string;
  targetNickName?: string;
  /** The user to whom the target reply was itself addressed. */
  targetTargetUserNickName?: string;
}

/** 0 a post, 1 a comment or a reply. */
export type BizType = 0 | 1;
export interface NewComment {
  content: string;
  bizType: BizType;
  targetId: Id;
}
export interface PostReport {
  bizType: BizType;
  postId?: Id;
  /** The comment's id; empty when reporting the post. */
  cid: Id;
  reportType: number;
}
export interface Like {
  id: number;
  voted: boolean;
}
