/*
 * Serves ebooks to the reader app: where a book can be fetched, the files themselves, whether an
 * item is paid for, and the usage reports that devices send back. `readableBook` guards both the
 * lookup and the file route, so knowing a file's address isn't enough to read it. The reports feed
 * back into these routes: `hasDownloaded` reads them to choose the edition and to decide whether a
 * file is cut short.
 */
import type { BehaviorReport } from '../../src/ebook/records';
import { findItem, type Item } from '../catalogue';
import { Refusal, Reply } from '../core/answer';
import type { Call } from '../core/call';
import { defineRoutes } from '../core/router';
import { state } from '../core/state';
import { ownedItems } from '../items/owned';
import { hasTrial } from './contents';
import { epubOf } from './epub';

/** A second edition appears once a user has downloaded the first. */
const UPDATED_BOOK = '野草';
/** A user's first download of this book is truncated. */
const BROKEN_BOOK = '沉沦';

/** The usage reports that devices have sent for ebooks and courses. */
const behaviorReports = () => state('behavior reports', (): BehaviorReport[] => []);

type Caller = Pick<Call, 'owner' | 'needUser'>;

/**
 * Any report by this user for the item counts as a download. The item id is converted because a
 * device may send it as text.
 */
const hasDownloaded = (call: Caller, { id }: Item) =>
  behaviorReports().some(({ userId, itemId }) => `user:${userId}` === call.owner && Number(itemId) === id);

function readableBook(call: Caller, itemId: unknown, isWhole: boolean): Item {
  call.needUser();
  const item = findItem(Number(itemId));
  // An unknown id and an item of another type are refused alike.
  if (item?.type !== 3) throw new Refusal(404, '电子书不存在');
  // A trial needs neither purchase nor opening date. A whole book with a price must be owned, and
  // after that the date still applies, so a presale buyer is refused until `downloadStartAt`. Free
  // books skip only the ownership test.
  if (!isWhole) {
    if (!hasTrial(item)) throw new Refusal(500, '本书暂不提供试读');
  } else if (item.price > 0 && !ownedItems(call.owner).includes(item.id)) {
    throw new Refusal(500, '您还没有购买这本书');
  } else if (Date.now() < (item.presale?.downloadStartAt ?? 0)) {
    throw new Refusal(500, '本书尚未开放阅读');
  }
  return item;
}

export const routes = defineRoutes({
  'GET /api/ebook/ebookresource/reader/acquire': (call) => {
    const isWhole = call.query.type === '1';
    const item = readableBook(call, call.query.itemId, isWhole);
    const edition = item.name === UPDATED_BOOK && hasDownloaded(call, item) ? 2 : 1;
    const folder = `${call.origin}/ebook-files/${item.id}/${edition}`;
    // `fileSize` measures the same bytes that the file route builds. Adding the edition makes the
    // second edition one millisecond newer than the first.
    return {
      bookLocation: isWhole ? `${folder}/whole.epub` : null,
      freeLocation: hasTrial(item) ? `${folder}/trial.epub` : null,
      fileSize: epubOf(item, { isWhole, edition }).length,
      updateAt: item.publishedAt + edition,
      uploadAt: item.publishedAt + edition,
    };
  },

  'GET /ebook-files/:itemId/:edition/:file': (call) => {
    const isWhole = call.params.file === 'whole.epub';
    const item = readableBook(call, call.params.itemId, isWhole);
    const file = epubOf(item, { isWhole, edition: Number(call.params.edition) });
    // Until a report for the book arrives, the file is cut to half its length, rounded down: 1001
    // bytes become 500.
    const isCutOff = item.name === BROKEN_BOOK && !hasDownloaded(call, item);
    return new Reply('application/epub+zip', isCutOff ? file.subarray(0, file.length >> 1) : file);
  },

  'GET /api/trade/order/management/buyer/item/trade-status': (call) => {
    call.needUser();
    return { paid: ownedItems(call.owner).includes(Number(call.query.itemId)) };
  },

  'POST /api/ebook/user-behavior/report': (call) => {
    const reports = call.body().ebookUserBehaviorRequestList;
    if (!Array.isArray(reports)) throw new Refusal(400, '上报内容有误');
    // Drops null entries, because `hasDownloaded` takes fields from each report and would throw on
    // one.
    behaviorReports().push(...reports.filter(Boolean));
    return true;
  },
});
