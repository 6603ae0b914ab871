import { defineRoutes } from '../app/navigation/routes';
import type { NamesOf } from '../app/navigation/types';

const lesson = { itemId: 'id', lessonId: 'id' } as const;

export const courseRoutes = defineRoutes({
  KnowledgePayment: { path: 'knowledge-payment-index' },
  LiveDetail: { path: 'LiveDetail/:channelId' },
  LiveReport: { path: 'LiveReport' },
  LessonAudioPlay: { login: true, params: lesson },
  LessonVideoPlay: { login: true, params: lesson },
  LessonDownloader: { login: true },
  MyLearning: {},
  LessonPresentation: {},
  LessonCatalog: {},
  VideoCatalog: {},
});

declare module '../app/navigation/types' {
  interface Routes extends NamesOf<typeof courseRoutes> {}
}
