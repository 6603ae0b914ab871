import type { PropsOf } from '../app/registry';
import type { CommentPicturesProps, ItemEvaluationChildProps } from './comments/ItemEvaluationChild';
import type { RichTextProps } from './details/RichText';

declare module '../app/registry' {
  interface Parts {
    ItemRichText: RichTextProps;
    ItemSkuSelector: PropsOf<typeof import('./choice/SkuSelector')>;
    ItemComments: PropsOf<typeof import('./comments/CommentsBlock')>;
    ItemCommentsPage: PropsOf<typeof import('./comments/CommentsPage')>;
    ItemEvaluationChild: ItemEvaluationChildProps;
    CommentPictures: CommentPicturesProps;
    RecommendWrap: PropsOf<typeof import('./recommend/RecommendWrap')>;
    RecommendedForYou: PropsOf<typeof import('./recommend/RecommendedForYou')>;
    ItemPromotions: PropsOf<typeof import('./rows/ItemPromotions')>;
    PromotionsList: PropsOf<typeof import('./rows/PromotionsList')>;
    ItemNote: PropsOf<typeof import('./rows/ItemNote')>;
  }
  interface Modules {
    itemLowerBlocks: (typeof import('./page/lower-blocks'))['default'];
  }
}
