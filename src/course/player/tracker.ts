import { dateAt, formatDate, getChannel } from '../../app/hub';
import { database, trackTable, type TrackInfo } from '../../platform/database';
import { whenIdle } from '../../platform/idle';
import { sendBehavior } from '../services';

const WRITE_INTERVAL_MS = 30_000;
const REPORT_INTERVAL_MS = 300_000;

/** Some months of daily learning. */
const MAX_UNREPORTED = 300;

const countedField = { '0': 'downloadNum', '1': 'readNum', '2': 'readDuration' } as const;

/** Without a user nothing is counted. */
type Counted = Pick<TrackInfo, 'itemId' | 'payType'> & { userId: number | undefined };

const cache = new Map<string, TrackInfo>();
let isReporting = false;

function track(eventType: TrackInfo['eventType'], { userId, itemId, payType }: Counted, amount: number) {
  if (!userId || !itemId) return;
  const createTime = Date.now();
  const dayTime = formatDate(createTime, 'Y-M-D');
  const combineId = [userId, itemId, 'knowledge', eventType, payType, dayTime].join('|');
  const field = countedField[eventType];
  const record = cache.get(combineId) ?? {
    combineId,
    userId,
    itemId,
    dataType: 'knowledge',
    sourceType: getChannel().toLowerCase(),
    appType: 'qmbk',
    payType,
    eventType,
    // The server reads only the counter of the record's own type, and expects these in the others.
    downloadNum: 1,
    readNum: 1,
    readDuration: 0,
    [field]: 0,
    dayTime,
    createTime,
  };
  cache.set(combineId, { ...record, [field]: record[field] + amount });
}

/** Each write creates new records, so that a report in flight deletes only the records it sent. */
function writeToDB() {
  if (!cache.size) return;
  try {
    database.write(() => {
      for (const record of cache.values())
        trackTable.put({ ...record, combineId: `${record.combineId}|${Date.now()}` });
    });
    cache.clear();
  } catch (failure) {
    console.log('[tracker]', failure);
  }
}

/**
 * While reports are refused: leaves one record a day and course, and gives up the oldest ones. Only if there are too many,
 * because the server may know the merged id already, from a report whose response was lost.
 */
function condense(stored: readonly TrackInfo[]) {
  if (stored.length <= MAX_UNREPORTED) return;
  const sums = new Map<string, TrackInfo>();
  for (const record of stored) {
    const counted = record.combineId.slice(0, record.combineId.lastIndexOf('|'));
    const field = countedField[record.eventType];
    const sum = sums.get(counted);
    sums.set(counted, sum ? { ...sum, [field]: sum[field] + record[field] } : record);
  }
  database.write(() => {
    trackTable.remove(...stored.map(({ combineId }) => combineId));
    [...sums.values()].slice(-MAX_UNREPORTED).forEach(trackTable.put);
  });
}

/**
 * Sends the stored records of all users. Records that the server didn't accept are retried with the next
 * report.
 */
async function reportTrackInfo() {
  if (isReporting) return;
  isReporting = true;
  let stored: readonly TrackInfo[] = [];
  try {
    await database.open();
    stored = trackTable.all();
    if (!stored.length) return;
    await sendBehavior(
      stored.map((record) => ({
        ...record,
        readDuration: Number((record.readDuration / 60).toFixed(4)),
        createTime: record.createTime && dateAt(record.createTime).toISOString(),
      })),
    );
    trackTable.remove(...stored.map(({ combineId }) => combineId));
  } catch (failure) {
    console.log('[tracker]', failure);
    condense(stored);
  } finally {
    isReporting = false;
  }
}

/** Counts what each user does with each course on each day. */
export const tracker = {
  trackDownloadTimes: (counted: Counted) => track('0', counted, 1),
  trackReadTimes: (counted: Counted) => track('1', counted, 1),
  trackReadDuration: (counted: Counted, seconds: number) => track('2', counted, seconds),
  writeToDB,
  reportTrackInfo,
  start() {
    const report = () => whenIdle(() => void reportTrackInfo());
    report();
    setInterval(report, REPORT_INTERVAL_MS);
    setInterval(writeToDB, WRITE_INTERVAL_MS);
  },
};
