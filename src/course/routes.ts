/*
 * Declares the course screens' routes: their paths, their parameters, and whether they need a
 * login or open offline. The names match the keys of `screens` in the registry. The two players
 * differ in their parameters: video requires an `itemId`, audio doesn't.
 */
import { inApp } from '../app/navigation/params';
import { defineRoutes } from '../app/navigation/routes';
import type { NamesOf } from '../app/navigation/types';
import type { LiveReportTarget } from './live/records';

export const courseRoutes = defineRoutes({
  KnowledgePayment: { path: 'knowledge-payment-index', params: { isPreview: 'text' } },
  LiveDetail: { path: 'LiveDetail/:channelId', inProgress: true },
  LiveReport: { path: 'LiveReport', params: { liveDetail: inApp<LiveReportTarget>() } },
  // `itemId` is optional: the player's notification passes none and means the playing course.
  LessonAudioPlay: {
    login: true,
    inProgress: true,
    opensOffline: true,
    params: { itemId: 'id', lessonId: 'id' },
  },
  LessonVideoPlay: {
    login: true,
    inProgress: true,
    opensOffline: true,
    params: { itemId: 'id!', lessonId: 'id' },
  },
  LessonDownloader: { login: true, opensOffline: true, params: { itemId: 'id!' } },
  MyLearning: { params: { queryType: 'text' } },
  LessonPresentation: {},
  LessonCatalog: { params: { itemId: 'id!' } },
  VideoCatalog: {},
});

/**
 * Merges the names inferred from the table into the app-wide `Routes`, so that a route added above
 * needs no second declaration.
 */
declare module '../app/navigation/types' {
  interface Routes extends NamesOf<typeof courseRoutes> {}
}
