// The on-device database of the apps; the mobile site doesn't use it. Await `database.open()` before the first use,
// from then on everything is synchronous.
import { getChannel } from '../flags';
import { deviceStorage } from '../storage';
import { createDatabase } from './engine';
import type { BookInfo, DownloadRecord, LessonPlace, TrackInfo, UserInfo } from './records';

export type * from './records';

const SCHEMA_VERSION = 22;

export const database = createDatabase('quiranMobile', SCHEMA_VERSION, deviceStorage);

export const downloadTable = database.table<DownloadRecord, 'id'>({
  name: 'DownloadRecords',
  primaryKey: 'id',
  fields: {
    id: 'required',
    sequenceId: { default: 0 },
    itemInfo: 'optional',
    lessonInfo: 'optional',
    itemId: 'required',
    itemName: 'required',
    type: 'required',
    lessonId: 'required',
    lessonName: 'required',
    vid: 'required',
    duration: { default: 0 },
    size: { default: 0 },
    quality: 'required',
    format: 'required',
    savePath: 'optional',
    progress: { default: 0 },
    status: { default: 0 },
    createTime: 'optional',
  },
});

export const placeTable = database.table<LessonPlace, 'id'>({
  name: 'LessonPlaces',
  primaryKey: 'id',
  fields: {
    id: 'required',
    itemId: 'required',
    viewAt: 'required',
    serverViewAt: 'required',
    isFromElsewhere: 'optional',
    heardAt: 'optional',
  },
});

export const trackTable = database.table<TrackInfo, 'combineId'>({
  name: 'TrackInfo',
  primaryKey: 'combineId',
  fields: {
    combineId: 'required',
    userId: 'required',
    itemId: 'required',
    dataType: { default: 'knowledge' },
    sourceType: { default: getChannel().toLowerCase() },
    appType: { default: 'qmbk' },
    payType: 'required',
    eventType: 'required',
    downloadNum: { default: 0 },
    readNum: { default: 0 },
    readDuration: { default: 0 },
    dayTime: { default: '' },
    createTime: 'optional',
  },
});

export const bookTable = database.table<BookInfo, 'combinedKey'>({
  name: 'BookInfo',
  primaryKey: 'combinedKey',
  fields: {
    combinedKey: 'required',
    userId: 'required',
    bookId: 'required',
    bookName: 'optional',
    imageUrl: 'optional',
    complete: { default: true },
    downloadStatus: { default: 0 },
    downloadUrl: 'optional',
    downloadProgress: { default: 0 },
    fileName: 'optional',
    path: 'optional',
    currentChapterHref: 'optional',
    currentChapterProgress: { default: 0 },
    readProgress: { default: 0 },
    lastReadTime: 'optional',
    addTime: 'optional',
    updateAt: 'optional',
    uploadAt: 'optional',
    addBookshelf: { default: false },
  },
});

export const userTable = database.table<UserInfo, 'id'>({
  name: 'UserInfo',
  primaryKey: 'id',
  fields: {
    id: 'required',
    avatarUrl: 'optional',
    nickName: 'optional',
    mobile: 'required',
    createdDate: 'optional',
  },
});
