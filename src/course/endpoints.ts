import type { ItemId } from '../base/item-types';
import type { PageAnswer } from '../kit';
import type { LiveItem, LiveRecord, LiveReportRecord, ReportType } from './live/records';
import type { CourseFavorite, MyLessonCourse } from './records';

export interface Reservation {
  channelId: number;
  userId?: number;
}

declare module '../app/http/endpoints' {
  interface Endpoints {
    'GET /api/knowledge/pay/my-lesson': {
      query: { pageSize: number; sortBy: 'studyTime' | 'addTime'; deviceSource: string };
      answer: PageAnswer<MyLessonCourse>;
    };
    'POST /api/knowledge/lesson/history/update': {
      repeatable: true;
      body: { lessonId: number; viewAt: number };
    };
    'GET /api/knowledge/vod/get-play-auth': {
      query: { videoId: string };
      answer: { playUrl: string; downloadUrl: string };
    };
    'GET /api/item/favorites/quiran': {
      query: { targetType: number };
      answer: readonly CourseFavorite[] | null;
    };
    'PUT /api/item/favorites/quiran/cancel/batch': {
      query: { ids: string; targetType: number };
      answer: boolean;
    };

    'GET /api/quiran/live/liveon/livechannel/detail': { query: { id: ItemId }; answer: LiveRecord };
    'GET /api/quiran/live/liveon/livechannel/liveStatus': {
      query: { id: ItemId };
      answer: { liveStatus?: number | null };
    };
    'POST /api/quiran/live/web/reserve/create': { body: Reservation };
    'POST /api/quiran/live/web/reserve/cancel': { body: Reservation };
    'GET /api/quiran/item/live/liveRoomItems/:channelId': { answer: readonly LiveItem[] | null };
    'POST /api/quiran/live/web/validate/sensitiveValidate': {
      reads: true;
      body: { content: string };
      answer: { result?: { success: boolean; message?: string } };
    };
    'GET /api/misc/configuration/live/paging': {
      query: { pageNo: number; pageSize: number };
      answer: PageAnswer<ReportType>;
    };
    'POST /api/quiran/live/report': { body: LiveReportRecord };
  }
}
