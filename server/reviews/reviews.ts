/*
 * Stores buyers' reviews of order lines and shapes them for two readers: the buyer's own list and
 * the item page. Callers clean the input with `wordsIn` and `picturesIn`, and can ask
 * `awaitsReview` or `takesFollowUp` whether a text is still due or allowed, because `addReview`
 * itself checks nothing. A follow-up and the shop's answers share one `replies` list, told apart
 * by `isShop`.
 */
import type { CommentThread } from '../../src/item/comments/records';
import type { CommentListEntry } from '../../src/orders/evaluation/records';
import { personById } from '../accounts/people';
import { Refusal } from '../core/answer';
import { state } from '../core/state';
import { STATUS, type OrderLine } from '../orders/book';

const MAX_TEXT_LENGTH = 200;
const MAX_PICTURES = 5;

interface Words {
  context: string;
  images: string[];
  createdAt: number;
}
export interface Review extends Words {
  id: number;
  userId: number;
  line: OrderLine;
  quality: number;
  /** The buyer's follow-up and the shop's replies. */
  replies: (Words & { isShop: boolean })[];
}

/** The latest first. */
const reviews = () => state('reviews', (): Review[] => []);

export const reviewsOf = (userId: number) => reviews().filter((review) => review.userId === userId);
/**
 * Compares by identity, so it needs the very line object that was stored with the review, not a
 * copy.
 */
export const reviewOf = (line: OrderLine) => reviews().find((review) => review.line === line);

/**
 * Gifts and items of type 7 can't be reviewed, nor can lines that aren't done.
 */
export const isReviewable = ({ status, isGift, type }: OrderLine) =>
  status === STATUS.done && !isGift && type !== 7;
export const awaitsReview = (line: OrderLine) => isReviewable(line) && !reviewOf(line);
/** A review can have only one follow-up. */
export const takesFollowUp = ({ replies }: Review) => replies.every(({ isShop }) => isShop);

export function addReview(review: Omit<Review, 'id' | 'replies'>): Review {
  // The id is computed before the insertion: the first review gets 3000000001, the next
  // 3000000002. Ids stay unique only while reviews aren't removed. Inserting at the front keeps
  // the latest first.
  reviews().unshift({ ...review, id: 3_000_000_001 + reviews().length, replies: [] });
  return reviews()[0]!;
}

/**
 * Surrounding spaces don't count towards the limit. Empty text is returned, not refused, so a
 * caller that needs words must check for them.
 */
export function wordsIn(value: unknown) {
  const text = String(value ?? '').trim();
  if (text.length > MAX_TEXT_LENGTH) throw new Refusal(400, `内容不能超过${MAX_TEXT_LENGTH}字`);
  return text;
}
export function picturesIn(value: unknown) {
  // A value that isn't an array counts as no pictures.
  const pictures = Array.isArray(value) ? value.map(String) : [];
  if (pictures.length > MAX_PICTURES) throw new Refusal(400, `最多上传${MAX_PICTURES}张图片`);
  return pictures;
}

function aboutOf({ userId, line }: Review) {
  // A person who can't be found is shown with an empty name and picture.
  const { nickname = '', avatarUrl = '' } = personById(userId) ?? {};
  const skuAttributes = Object.fromEntries(line.attrs.map(({ attrKey, attrVal }) => [attrKey, attrVal]));
  return { userName: nickname, avatar: avatarUrl, skuAttributes };
}

/** A row of the buyer's review list, where the shop has role 0. */
export function entryOf(review: Review): CommentListEntry {
  const { id, line, quality, context, images, createdAt } = review;
  // The buyer's text and the replies form one list with the buyer's text first. Reply ids are made
  // from the review's id: 3000000001 gives 30000000010, 30000000011 and so on, which leaves room
  // for ten replies before they reach the next review's range.
  return {
    ...aboutOf(review),
    orderLineId: line.id,
    itemId: line.itemId,
    itemName: line.name,
    itemUrl: line.image,
    price: line.unitPrice,
    allowAppendSuggest: takesFollowUp(review),
    commentVOList: [
      { id, roleType: 1, start: quality, context, images, contextDate: createdAt },
      ...review.replies.map(({ isShop, createdAt: contextDate, ...words }, at) => ({
        ...words,
        id: id * 10 + at,
        source: id,
        roleType: isShop ? 0 : 1,
        contextDate,
      })),
    ],
  };
}

/** The reviews for the item page, where the shop has user type 1. */
export const reviewThreads = (itemId: number): CommentThread[] =>
  reviews()
    .filter(({ line }) => line.itemId === itemId)
    .map((review) => {
      const { id, line, quality, context, images, createdAt, replies } = review;
      // Here the replies are nested under the review and keep `createdAt`, which `entryOf` renames
      // to `contextDate`.
      return {
        orderLineId: line.id,
        parent: { ...aboutOf(review), id, quality, context, images, createdAt },
        children: replies.map(({ isShop, ...words }) => ({ ...words, userType: isShop ? 1 : 0 })),
      };
    });
