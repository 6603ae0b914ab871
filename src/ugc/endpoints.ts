/*
 * Types for the requests of the community and for the goods lookups that posts need, without code
 * that runs. Each key joins method and path, and its entry gives the query or body to send and,
 * where one is declared, the answer to expect. Some answers are wrapped in Result while others,
 * such as the draft page and the trade list, come bare, so check the shape before reading one.
 */
import type { Id } from '../app/http/endpoints';
import type { PageAnswer } from '../kit';
import type { SaveRecord } from './editor/form';
import type {
  CommentsAnswer,
  ForumColumn,
  ForumProfile,
  GoodsSearchEntry,
  ItemDetailsEntry,
  ItemReference,
  MyCommentRecord,
  NewComment,
  PostAdvert,
  PostDetail,
  PostDraft,
  PostListItem,
  PostReport,
  PurchasedSku,
} from './records';

export interface PageQuery {
  pageNo?: number;
  pageSize: number;
}
type Page<Row> = PageAnswer<Row> | null;
/** Community responses carry their payload in `result`. */
type Result<Payload> = { result?: Payload | null } | null;
/**
 * For actions on one record: the id goes in the body, and the outcome, such as a count or a
 * boolean, comes in result.
 */
interface ById<Payload> {
  body: { id: Id };
  answer: Result<Payload>;
}

/**
 * loadFeed passes an empty nodeId for page 1 and after that the one from the last page. It passes
 * no columnId for the feed of all columns.
 */
export interface PostListQuery extends PageQuery {
  nodeId?: Id;
  columnId?: number;
  /** For one user's posts. An empty status means all. */
  homePage?: true;
  userId?: Id;
  status?: number | '';
}

/**
 * Merges these entries into the Endpoints interface of that module. A key declared twice must have
 * the same type in both places, or the compiler reports an error.
 */
declare module '../app/http/endpoints' {
  interface Endpoints {
    'GET /api/quiran/web/ugc/forumcolumn/list': {
      answer: Result<{ forumColumnItemInfos?: readonly ForumColumn[] | null }>;
    };
    'GET /api/quiran/web/ugc/post/list': {
      query: PostListQuery;
      /** `postTotle` is the server's spelling. */
      answer: Result<{
        /**
         * Entries can be null, so they have to be dropped before a row's id is read.
         */
        forumPostItemInfos?: readonly (PostListItem | null)[] | null;
        nodeId?: Id;
        postTotle?: number;
      }>;
    };
    'GET /api/quiran/web/ugc/advertisement/list': {
      /**
       * Advertisements have a cursor of their own, markId, which the feed keeps beside nodeId.
       */
      query: PageQuery & { markId: Id };
      answer: Result<{ advertItemInfos?: readonly PostAdvert[] | null; markId?: Id }>;
    };
    'GET /api/quiran/web/ugc/user/show': {
      query: { targetUserId: Id; _: number };
      answer: Result<ForumProfile>;
    };

    'GET /api/quiran/web/ugc/post/detail': { query: { id: Id }; answer: Result<PostDetail> };
    'POST /api/quiran/web/ugc/post/publish': { body: SaveRecord };
    'POST /api/quiran/web/ugc/post/delete': { mayDecline: true } & ById<boolean>;
    /** Likes respond with the new count. */
    'POST /api/quiran/web/ugc/post/votedup': ById<number>;
    'POST /api/quiran/web/ugc/post/voteddown': ById<number>;
    'POST /api/quiran/web/ugc/save/save': { body: { id: Id; postId: Id } };
    'POST /api/quiran/web/ugc/save/savecancel': { body: { type: 2; id: Id } };
    'POST /api/quiran/web/ugc/report/create': { body: PostReport };

    'GET /api/quiran/web/ugc/draft/page': { query: PageQuery; answer: Page<PostListItem> };
    'GET /api/quiran/web/ugc/draft/detail': { query: { id: Id }; answer: Result<PostDraft> };
    'POST /api/quiran/web/ugc/draft/save': { body: SaveRecord };
    'POST /api/quiran/web/ugc/draft/delete': { mayDecline: true } & ById<boolean>;

    'GET /api/quiran/web/ugc/comment/list': {
      query: PageQuery & { postId: Id };
      answer: Result<CommentsAnswer>;
    };
    /** The comment as the only entry, with all its replies. */
    'GET /api/quiran/web/ugc/comment/detail': { query: { id: Id }; answer: Result<CommentsAnswer> };
    'GET /api/quiran/web/ugc/comment/my': { query: PageQuery; answer: Result<Page<MyCommentRecord>> };
    'POST /api/quiran/web/ugc/comment/save': { body: NewComment & { isAdmin: false } };
    'POST /api/quiran/web/ugc/comment/delete': { body: { id: Id } };
    'POST /api/quiran/web/ugc/comment/voteup': ById<number>;
    'POST /api/quiran/web/ugc/comment/votedown': ById<number>;

    'GET /api/trade/statistics/trade/buyer/skus/paging': {
      query: PageQuery & { buyerId?: Id; itemBusinessTypes: Id | readonly Id[] };
      answer: Page<PurchasedSku>;
    };
    'GET /api/item/mall/search-i': {
      query: PageQuery & { businessType: string; name: string };
      answer: Page<GoodsSearchEntry>;
    };
    /** One entry per requested item, in the same order. */
    'POST /api/item/itemDetails': {
      repeatable: true;
      body: { items: readonly ItemReference[]; provinceId?: Id; cityId?: Id; districtId?: Id };
      /**
       * An entry can be null. Pair the answer with the request by index before dropping nulls: for
       * items A, B and C answered with a, null and c, dropping first would give c to B.
       */
      answer: readonly (ItemDetailsEntry | null)[] | null;
    };
  }
}
