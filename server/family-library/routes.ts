/*
 * Serves the calls for a user's own library, for reading the passed books of others, and for
 * passing or rejecting a book in place of a reviewer. Shop books are copied from the catalogue and
 * start as passed, while books entered by hand start in review. An edit sends either kind back to
 * review, and until that ends the book can't be edited again. Request bodies pass through
 * `textsIn` or `typedIn`, which pick the fields that may be stored.
 */
import { BOOK_SOURCE, BOOK_STATUS, type BookFields } from '../../src/family-library/records';
import { findItem } from '../catalogue';
import { Refusal } from '../core/answer';
import type { Call } from '../core/call';
import { pageOf } from '../core/page';
import { defineRoutes } from '../core/router';
import { shopSteps } from '../stand-in/shop-steps';
import { addBook, booksOf, fieldsOfItem, findBook, removeBook, type StoredBook } from './books';

const NO_SUCH_BOOK = '藏书不存在或已被删除';
/**
 * The most characters each text may have. The keys also decide which fields a request can set.
 */
const notesLimits = { bookLocation: 20, bookDesc: 1000 };
const allLimits = { cover: 500, bookName: 256, author: 100, isbn: 13, publisher: 20, ...notesLimits };

const isPassed = ({ status }: StoredBook) => status === BOOK_STATUS.access;
/** A book's location at home is private to its owner. */
const forOthers = (book: StoredBook) => ({ ...book, bookLocation: undefined });
const submitted = () => ({ status: BOOK_STATUS.notReviewed, submittedAt: Date.now() });

/**
 * Checks in order that the caller is signed in, that the book exists and that it is the caller's,
 * then returns the stored object for changing or removing.
 */
function needOwnBook(call: Call<never>, id: unknown) {
  const user = call.needUser();
  const book = findBook(id);
  if (!book) throw new Refusal(404, NO_SUCH_BOOK);
  if (book.userId !== user.id) throw new Refusal(403, '只能修改自己的藏书');
  return book;
}

/**
 * Walks the limits, not the request, so keys without a limit are dropped and absent texts become
 * ''. The length is checked before trimming, so surrounding spaces count.
 */
function textsIn(sent: BookFields, limits: Partial<typeof allLimits>): BookFields {
  const texts = Object.entries(limits).map(([key, limit]) => {
    const text = sent[key as keyof BookFields] ?? '';
    if (typeof text !== 'string' || text.length > limit) throw new Refusal(400, '藏书信息有误');
    return [key, text.trim()];
  });
  return Object.fromEntries(texts);
}

function typedIn(sent: BookFields): BookFields {
  const texts = textsIn(sent, allLimits);
  if (!texts.cover) throw new Refusal(400, '请选择封面');
  if (!texts.bookName) throw new Refusal(400, '请填写书名');
  // An empty date is stored as null; a non-empty one must parse.
  const publishAt = sent.publishAt || null;
  if (publishAt && Number.isNaN(new Date(publishAt).getTime())) throw new Refusal(400, '出版时间有误');
  return { ...texts, publishAt };
}

/**
 * The latest submission comes first, and books never submitted count as 0 and come last.
 */
const withBook = shopSteps('藏书', (call) =>
  booksOf(call.needUser().id).toSorted((a, b) => (b.submittedAt ?? 0) - (a.submittedAt ?? 0)),
);
const review = (status: StoredBook['status']) =>
  withBook(
    (book) => book.status === BOOK_STATUS.notReviewed,
    (book) => (book.status = status),
  );

export const routes = defineRoutes({
  'GET /api/quiran/web/ugc/favoritebook/list': (call) => ({
    pagingVO: pageOf(booksOf(call.needUser().id), call.query),
  }),
  'GET /api/quiran/web/ugc/favoritebook/list-share': ({ query }) => ({
    pagingVO: pageOf(booksOf(Number(query.userId)).filter(isPassed).map(forOthers), query),
  }),
  'GET /api/quiran/web/ugc/favoritebook/detail': ({ query, user }) => {
    const book = findBook(query.favoriteBookId);
    // Owners see their book in any state, with its location. Signed-out callers have no id to
    // match and go on to the next check.
    if (book && book.userId === user?.id) return book;
    // An unknown book and one that has not passed get the same answer.
    if (!book || !isPassed(book)) throw new Refusal(404, NO_SUCH_BOOK);
    return forOthers(book);
  },
  'GET /api/quiran/web/ugc/favoritebook/determine': (call) => {
    // An empty query gives [0], which matches nothing because books without an `itemId` are
    // skipped below.
    const itemIds = (call.query.itemIds ?? '').split(',').map(Number);
    return booksOf(call.needUser().id).flatMap(({ id, itemId }) =>
      itemId && itemIds.includes(itemId) ? [{ itemId, bookId: id }] : [],
    );
  },

  'POST /api/quiran/web/ugc/favoritebook/create-by-item': (call) => {
    const userId = call.needUser().id;
    const { itemId = 0, source } = call.body();
    const item = findItem(itemId);
    if (!item) throw new Refusal(400, 'item.not.found');
    if (item.type !== 2) throw new Refusal(400, '只有纸质图书可以加入藏书');
    // Adding the same item again returns the id of the existing book.
    const known = booksOf(userId).find((book) => book.itemId === item.id);
    return { id: (known ?? addBook({ ...fieldsOfItem(item), userId, source })).id };
  },
  'POST /api/quiran/web/ugc/favoritebook/create-by-manual': (call) => {
    const userId = call.needUser().id;
    const book = addBook({ ...typedIn(call.body()), ...submitted(), userId, source: BOOK_SOURCE.manual });
    return { id: book.id };
  },
  'POST /api/quiran/web/ugc/favoritebook/edit': (call) => {
    const sent = call.body();
    const book = needOwnBook(call, sent.id);
    if (book.status === BOOK_STATUS.notReviewed) throw new Refusal(400, '藏书审核中，暂时无法编辑');
    // Laying the request over the stored book lets a partial edit keep the fields it leaves out.
    const changed = { ...book, ...sent };
    // The arguments are evaluated before anything is assigned, so a refused edit leaves the book
    // untouched. A shop book takes only the two notes.
    Object.assign(book, book.itemId ? textsIn(changed, notesLimits) : typedIn(changed), submitted());
    return { id: book.id };
  },
  'POST /api/quiran/web/ugc/favoritebook/delete': (call) => removeBook(needOwnBook(call, call.body().id)),

  'POST /api/_stand-in/shop/pass-book': review(BOOK_STATUS.access),
  'POST /api/_stand-in/shop/reject-book': review(BOOK_STATUS.reject),
});
