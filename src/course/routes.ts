import { defineRoutes } from '../app/navigation/routes';
import type { NamesOf } from '../app/navigation/types';

export const courseRoutes = defineRoutes({
  KnowledgePayment: { path: 'knowledge-payment-index' },
  LiveDetail: { path: 'LiveDetail/:channelId' },
  LiveReport: { path: 'LiveReport' },
  LessonAudioPlay: { login: true },
  LessonVideoPlay: { login: true },
  LessonDownloader: { login: true },
  MyLearning: {},
  LessonPresentation: {},
  LessonCatalog: {},
  VideoCatalog: {},
});

declare module '../app/navigation/types' {
  interface Routes extends NamesOf<typeof courseRoutes> {}
}
