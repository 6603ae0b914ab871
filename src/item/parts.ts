import type { PropsOf } from '../app/registry';
import type { RichTextProps } from './details/RichText';

declare module '../app/registry' {
  interface Parts {
    ItemRichText: RichTextProps;
    ItemSkuSelector: PropsOf<typeof import('./choice/SkuSelector')>;
    ItemComments: PropsOf<typeof import('./comments/CommentsBlock')>;
    ItemCommentsPage: PropsOf<typeof import('./comments/CommentsPage')>;
    RecommendWrap: PropsOf<typeof import('./recommend/RecommendWrap')>;
    RecommendHeader: PropsOf<typeof import('./recommend/RecommendHeader')>;
  }
}
