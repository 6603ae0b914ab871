import type { Id } from '../app/http/endpoints';
import type { Act, ModelOf } from '../app/store/model';
import type { EditorOpening, EditorType, SaveRecord } from './editor/form';
import type {
  ChosenGoods,
  ForumColumn,
  ForumProfile,
  ItemDetailsEntry,
  ItemReference,
  Like,
  NewComment,
  PostAdvert,
  PostDetail,
  PostDraft,
  PostListItem,
  PostReport,
} from './records';

export type FeedRow = (PostListItem & { isAdvert?: false }) | (PostAdvert & { isAdvert: true; id: string });
export interface Feed {
  data: readonly FeedRow[];
  /** Pages loaded so far. */
  pageNo: number;
  /** The server's cursors into the posts and the advertisements. */
  nodeId: Id;
  markId: Id;
  /** The last requested page had no posts. */
  final?: boolean;
}
/** A column's id, or all columns. */
export type FeedKey = number | 'all';

export interface UgcState {
  columns: readonly ForumColumn[] | undefined;
  feeds: { readonly [Key in FeedKey]?: Feed };
  /** Unread comments and likes. */
  unreadCount: number;
  /** By id; null if the server's response was empty. */
  posts: Readonly<Record<string, PostDetail | null>>;
  profiles: Readonly<Record<string, ForumProfile | null>>;
  /** The post or draft that the editor is about to open. */
  postDetail: PostDetail | undefined;
  draftDetail: PostDraft | undefined;
  /** The goods of the post in the editor. */
  postItemList: readonly ChosenGoods[];
}

export interface UgcEffects {
  getPostColumn(): Promise<void>;
  /** Loads the next page, or with `refresh` reloads all loaded pages. */
  loadFeed: Act<{ column: FeedKey; refresh?: boolean }>;
  getUnreadCount(): Promise<void>;
  getUgcUserInfo: Act<{ id: Id }>;

  getPostDetail: Act<{ id: Id }>;
  /** Reloads only the number of likes. */
  refreshPostDetail: Act<{ id: Id }>;
  /** Both likes resolve with the new count. */
  toggleThumbs: Act<Like, number>;
  toggleCommentThumbs: Act<Like, number>;
  toggleCollect: Act<{ id: number; saved: boolean }>;
  /** Both deletions resolve with whether they succeeded. */
  deletePost: Act<{ id: Id }, boolean>;
  deleteDraft: Act<{ id: Id }, boolean>;
  getItemDetails: Act<{ items: readonly ItemReference[] }, readonly (ItemDetailsEntry | null)[]>;

  addComment: Act<NewComment>;
  deleteComment: Act<{ id: number }>;
  createReport: Act<PostReport>;

  /** These two load the post or draft for the editor. */
  setPostDetail: Act<{ id: Id }>;
  getDraftDetail: Act<{ id: Id }>;
  openEditor: Act<{ type: EditorType | undefined }, EditorOpening>;
  /** Both resolve with false if the draft or post being edited no longer exists on the server. */
  saveDraft: Act<SaveRecord, boolean>;
  postForum: Act<SaveRecord, boolean>;
}

declare module '../app/store/model' {
  interface Models {
    ugc: ModelOf<UgcState, UgcEffects, { setState: Partial<UgcState> }>;
  }
}
