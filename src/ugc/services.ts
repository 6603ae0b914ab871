/*
 * Wraps the forum's server requests in functions, so that callers deal with neither URLs nor
 * answer envelopes. Many pass their answer through resultOf; the list functions that feed a paged
 * list also rename the server's fields to data, total and extra. Publishing, saving a draft and
 * commenting add a message of their own for a request that got no answer, since it may still have
 * taken effect.
 */
import type { Id } from '../app/http/endpoints';
import { api, delay, ifUnanswered, ignoreFailure, storedDivisionIds } from '../app/hub';
import type { SaveRecord } from './editor/form';
import type { PageQuery, PostListQuery } from './endpoints';
import type { ItemReference, Like, NewComment, PostReport } from './records';
import { businessTypes } from './tables';

/**
 * Unwraps an answer. A null answer and a null or missing result all become undefined, but a result
 * of 0 or false is kept, which matters for like counts and deletions.
 */
const resultOf = <Payload>(answer: { result?: Payload | null } | null) => answer?.result ?? undefined;

export const getPostColumn = () => api('GET /api/quiran/web/ugc/forumcolumn/list').then(resultOf);

const getPosts = (query: PostListQuery) =>
  api('GET /api/quiran/web/ugc/post/list', { query, keepNullRowsIn: 'forumPostItemInfos' }).then(resultOf);

/** How long the posts wait for their advertisements. */
const ADVERTS_WAIT_MS = 1000;

/** A page of the feed with its advertisements. The posts show without them if they are late or missing. */
export async function getPostList({ markId, ...query }: PostListQuery & { markId: Id }) {
  const { pageNo, pageSize } = query;
  // Started before the posts are awaited, so that both requests run at the same time.
  const request = api('GET /api/quiran/web/ugc/advertisement/list', { query: { pageNo, pageSize, markId } });
  // The catch is attached at once. Otherwise advertisements that fail while the posts are still
  // loading would cause an unhandled rejection.
  const loading = request.then(resultOf).catch(ignoreFailure);
  const posts = await getPosts(query);
  // The wait starts when the posts have arrived, not with the request. If they take 300 ms,
  // advertisements are accepted until about 1300 ms.
  const adverts = await Promise.race([loading, delay(ADVERTS_WAIT_MS)]);
  // The order of the spreads matters: the caller's markId stays unless the advertisements bring a
  // new one. Spreading undefined adds nothing, so missing advertisements leave the posts as they
  // are.
  return { ...posts, markId, ...adverts };
}

/**
 * Renames the server's fields for a paged list; postTotle is the spelling in the answer.
 */
export async function getMyPostList(query: PageQuery & Pick<PostListQuery, 'userId' | 'status'>) {
  const page = await getPosts({ ...query, homePage: true });
  return { data: page?.forumPostItemInfos, total: page?.postTotle };
}

export const getUnreadCount = (messageTypeId: number) =>
  api('GET /api/web/misc/message/unreadCount', { query: { messageTypeId } });

/**
 * The changing time makes each URL different, so that no cached profile is returned.
 */
export const getUgcUserInfo = (targetUserId: Id) =>
  api('GET /api/quiran/web/ugc/user/show', { query: { targetUserId, _: Date.now() } }).then(resultOf);

// One post

export const getPostDetail = (id: Id) =>
  api('GET /api/quiran/web/ugc/post/detail', { query: { id } }).then(resultOf);

/**
 * Without an answer it is unknown whether the post was published. The message sends the user to
 * their own posts to check, since publishing again could create a second one.
 */
export const postForum = (body: SaveRecord) =>
  api('POST /api/quiran/web/ugc/post/publish', { body }).catch(
    ifUnanswered('未收到发布结果，帖子可能已经提交，请到“我的帖子”查看'),
  );

export const deletePost = (id: Id) =>
  api('POST /api/quiran/web/ugc/post/delete', { mayDecline: true, body: { id } }).then(resultOf);

/**
 * voted is the state wanted, not the current one: true posts to votedup, false to voteddown. The
 * comment endpoints are spelled voteup and votedown.
 */
export const toggleThumbs = ({ id, voted }: Like) =>
  api(`POST /api/quiran/web/ugc/post/${voted ? 'votedup' : 'voteddown'}`, { body: { id } }).then(resultOf);

/**
 * Saves unless saved is false. The same id is sent under two names.
 */
export const toggleCollect = (id: Id, saved = true) =>
  api(`POST /api/quiran/web/ugc/save/${saved ? 'save' : 'cancel'}`, { body: { id, postId: id } });
export const cancelCollect = (id: Id) =>
  api('POST /api/quiran/web/ugc/save/savecancel', { body: { type: 2, id } });

export const createReport = (body: PostReport) => api('POST /api/quiran/web/ugc/report/create', { body });

// Drafts

export const getDraftCollectionList = (query: PageQuery) =>
  api('GET /api/quiran/web/ugc/draft/page', { query });

export const getDraftDetail = (id: Id) =>
  api('GET /api/quiran/web/ugc/draft/detail', { query: { id } }).then(resultOf);

export const saveDraft = (body: SaveRecord) =>
  api('POST /api/quiran/web/ugc/draft/save', { body }).catch(
    ifUnanswered('未收到保存结果，草稿可能已经保存，请到草稿箱查看'),
  );

export const deleteDraft = (id: Id) =>
  api('POST /api/quiran/web/ugc/draft/delete', { mayDecline: true, body: { id } }).then(resultOf);

// Comments. The post's status comes as the pages' `extra`.

export async function getAllCommentList(query: PageQuery & { postId: Id }) {
  const page = resultOf(
    await api('GET /api/quiran/web/ugc/comment/list', { query, keepNullRowsIn: 'commentInfos' }),
  );
  return { data: page?.commentInfos, total: page?.total, extra: page?.postStatus };
}

/** Returns the comment as a one-row page. */
export async function getCommentDetail({ id }: { id: Id }) {
  const page = resultOf(await api('GET /api/quiran/web/ugc/comment/detail', { query: { id } }));
  // final marks this single row as the whole list, so there is no next page to ask for.
  return { data: page?.commentInfos, final: true, extra: page?.postStatus };
}

/**
 * Picks the two paging fields, so that anything else in the query object isn't sent.
 */
export const getMyCommentList = ({ pageSize, pageNo }: PageQuery) =>
  api('GET /api/quiran/web/ugc/comment/my', { query: { pageSize, pageNo } }).then(resultOf);

export const addComment = (comment: NewComment) =>
  api('POST /api/quiran/web/ugc/comment/save', { body: { ...comment, isAdmin: false } }).catch(
    ifUnanswered('未收到发送结果，评论可能已经发出，请刷新查看'),
  );

export const deleteComment = (id: Id) => api('POST /api/quiran/web/ugc/comment/delete', { body: { id } });

export const toggleCommentThumbs = ({ id, voted }: Like) =>
  api(`POST /api/quiran/web/ugc/comment/${voted ? 'voteup' : 'votedown'}`, { body: { id } }).then(resultOf);

// Goods

const linkableTypes = Object.keys(businessTypes);

/**
 * Sends the types as a list, while getItemList joins the same ones into "1_2_3_4_5". In both, the
 * query is spread last and would override them.
 */
export const getPurchasedSkuList = (query: PageQuery & { buyerId?: Id }) =>
  api('GET /api/trade/statistics/trade/buyer/skus/paging', {
    query: { itemBusinessTypes: linkableTypes, ...query },
  });

export const getItemList = (query: PageQuery & { name: string }) =>
  api('GET /api/item/mall/search-i', { query: { businessType: linkableTypes.join('_'), ...query } });

/** Item details for the shopper's region. */
export async function getItemDetails(items: readonly ItemReference[]) {
  // The stored ids are one comma-separated string in the order province, city, district: "1,2,3"
  // gives provinceId "1", cityId "2" and districtId "3". A null answer from the server becomes an
  // empty list below, but single entries may still be null, and callers have to drop those.
  const [provinceId, cityId, districtId] = (await storedDivisionIds()).split(',');
  const body = { items, provinceId, cityId, districtId };
  return (
    (await api('POST /api/item/itemDetails', { repeatable: true, body, keepNullRowsIn: 'answer' })) ?? []
  );
}
