/*
 * Turns the forum's stored posts, drafts and comments into the records that the client reads. The
 * builders are layered: a list row extends a draft row, a post's detail extends a draft's detail,
 * and replies reuse the fields of comments. Linked goods are looked up in the catalogue on each
 * call, so prices and statuses are current and not those of the time of writing. A viewer id of 0
 * stands for a visitor, and seeded likes use negative ids, so they don't match it.
 */
import type {
  ItemDetailsEntry,
  LinkedGoods,
  PostComment,
  PostDetail,
  PostDraft,
  PostListItem,
  PostReply,
} from '../../src/ugc/records';
import { summaryOf } from '../../src/ugc/text';
import { findItem, type Item } from '../catalogue';
import { activityOf, dropPriceOf } from '../catalogue/activities';
import { pictureOf } from '../catalogue/listed';
import { MINUTE_MS } from '../core/time';
import { detailAnswer } from '../items/detail';
import { commentsOn, findComment, findPost, forum, type Comment, type Post, type Writing } from './forum';
import { authorOf, userTagOf } from './members';

/**
 * 59 minutes gives "59分钟前", 90 gives "1小时前", and from 24 hours on the date is shown. A time in the
 * future counts as "刚刚". Shifting by 8 hours makes the UTC date that `toISOString` prints equal to
 * the date at UTC+8: 20:00 UTC already shows the next day.
 */
export function timeText(at: number) {
  const minutes = Math.floor((Date.now() - at) / MINUTE_MS);
  if (minutes < 1) return '刚刚';
  if (minutes < 60) return `${minutes}分钟前`;
  if (minutes < 24 * 60) return `${Math.floor(minutes / 60)}小时前`;
  // In the shop's time zone.
  return new Date(at + 8 * 60 * MINUTE_MS).toISOString().slice(0, 10);
}

export const itemFields = (item: Item) => ({
  id: item.id,
  name: item.name,
  mainImage: pictureOf(item),
  author: item.author || item.spec,
  status: item.status,
  businessType: item.type,
  shopId: item.shopId,
});

function linkedGoods({ itemIds }: Writing): LinkedGoods[] {
  return itemIds.map((itemId) => {
    // Stored ids must exist in the catalogue. `readWriting` ensures this by dropping ids that
    // `findItem` doesn't know.
    const item = findItem(itemId)!;
    const { name, mainImage, author, status, businessType } = itemFields(item);
    // Undefined when no price drop applies; the item's normal price is used then. `price` is the
    // list price, which `postRow` sends as the line price.
    const drop = dropPriceOf(item);
    return {
      itemId,
      skuId: item.skus.find(({ enabled }) => enabled)?.id,
      imageUrl: mainImage,
      name,
      author,
      status,
      businessType,
      price: item.listPrice,
      discountPrice: drop ?? item.price,
      presell: activityOf(item)?.code === 'presell',
      simple: status === 1 && drop !== undefined,
    };
  });
}

export function itemDetailsEntry(item: Item, skuId: number, provinceId: number): ItemDetailsEntry {
  const { fullItemDTO, selectedSkuId, itemRelation, activityForSku } = detailAnswer(item, skuId, provinceId);
  // The client expects `thumbnail` where the item page's answer has `image`. A group without
  // values gets an empty list.
  const skuAttributes = fullItemDTO.item.skuAttributes?.map((group) => ({
    ...group,
    skuAttributes: (group.skuAttributes ?? []).map(({ image, ...value }) => ({ ...value, thumbnail: image })),
  }));
  // A price drop that hasn't started doesn't affect the price.
  const isRunning = activityForSku?.activity?.code === 'presell' || dropPriceOf(item) !== undefined;
  // The activity is sent for a presale or a price drop that applies now; otherwise it is null, so
  // that the client doesn't show a price that isn't valid yet.
  return {
    item: { ...itemFields(item), skuAttributes },
    skus: fullItemDTO.skus,
    selectedSkuId,
    itemRelation,
    activityForSku: isRunning ? activityForSku : null,
  };
}

/**
 * The content goes out as a JSON string, the same form in which the save and publish requests
 * bring it in.
 */
export const draftDetail = (writing: Writing): PostDraft => ({
  id: writing.id,
  columnId: writing.columnId,
  title: writing.title,
  content: JSON.stringify(writing.blocks),
  itemInfo: linkedGoods(writing),
});

/**
 * The author's fields are spread first, so the writing's own fields win where names coincide.
 */
export function draftRow({ id, userId, title, blocks, at }: Writing): PostListItem {
  const { brief, imageUrl } = summaryOf(blocks);
  return { ...authorOf(userId), id, title, brief, imageStr: imageUrl, createdAtStr: timeText(at) };
}

export const postRow = (post: Post, viewerId = 0): PostListItem => ({
  ...draftRow(post),
  createdStrAt: timeText(post.at),
  status: post.status,
  userTag: userTagOf(post.userId),
  highLightTag: post.isFeatured ? 1 : 0,
  topTag: post.isPinned ? 1 : 0,
  remarkNum: commentsOn(post.id).length,
  voteNum: post.likers.length,
  voted: post.likers.includes(viewerId),
  skus: linkedGoods(post).map((goods) => ({
    itemId: goods.itemId,
    skuImage: goods.imageUrl,
    skuName: goods.name,
    skuAuthor: goods.author ?? '',
    skuPrice: goods.discountPrice,
    skuLinePrice: goods.price,
    skuStatus: String(goods.status),
    businessType: goods.businessType,
  })),
});

export const postDetail = (post: Post, viewerId = 0): PostDetail => ({
  ...authorOf(post.userId),
  ...draftDetail(post),
  ...summaryOf(post.blocks),
  createdAtStr: timeText(post.at),
  status: post.status,
  userTag: userTagOf(post.userId),
  highlight: post.isFeatured ? 1 : 0,
  top: post.isPinned ? 1 : 0,
  remarkNum: commentsOn(post.id).length,
  votedNum: post.likers.length,
  voted: post.likers.includes(viewerId),
  saved: forum().saves.some(({ userId, postId }) => userId === viewerId && postId === post.id),
});

const remark = ({ id, userId, postId, content, at, likers }: Comment, viewerId: number) => ({
  ...authorOf(userId),
  id,
  content,
  createdDateStr: timeText(at),
  voted: likers.includes(viewerId),
  votedNum: likers.length,
  isPostCreator: findPost(postId)?.userId === userId,
});

/**
 * The client names the author of a reply differently from the author of a comment, hence the
 * renaming. The target must still be found here, so a comment that has been replied to can't
 * simply be dropped from the forum's list.
 */
function replyRow(reply: Comment, viewerId: number): PostReply {
  const { nickName, ...fields } = remark(reply, viewerId);
  const target = authorOf(findComment(reply.targetId)!.userId);
  return {
    ...fields,
    createUser: nickName,
    createdAtStr: fields.createdDateStr,
    targetUser: target.nickName,
    targetUserMobile: target.mobile,
  };
}

/**
 * Replies are one flat list per thread: a reply to a reply carries the `threadId` of the top
 * comment, and its `targetUser` tells whom it answers.
 */
export const commentRow = (comment: Comment, viewerId = 0): PostComment => ({
  ...remark(comment, viewerId),
  commentDetailInfoList: forum()
    .comments.filter(({ threadId, isDeleted }) => threadId === comment.id && !isDeleted)
    .map((reply) => replyRow(reply, viewerId)),
});
