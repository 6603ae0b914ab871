import type { PropsOf } from '../app/registry';

declare module '../app/registry' {
  interface Parts {
    ItemSkuSelector: PropsOf<typeof import('./choice/SkuSelector')>;
    ItemComments: PropsOf<typeof import('./comments/CommentsBlock')>;
    ItemCommentsPage: PropsOf<typeof import('./comments/CommentsPage')>;
    RecommendWrap: PropsOf<typeof import('./recommend/RecommendWrap')>;
    RecommendHeader: PropsOf<typeof import('./recommend/RecommendHeader')>;
  }
}
