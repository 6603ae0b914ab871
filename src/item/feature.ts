/*
 * Describes the item feature to the app: its routes are imported directly, while the registry sits
 * behind a dynamic import that runs when called.
 */
import { defineFeature } from '../app/feature';
import { itemRoutes } from './routes';

export const item = defineFeature({
  routes: itemRoutes,
  registry: () => import('./registry'),
  parts: [
    'ItemRichText',
    'ItemSkuSelector',
    'ItemComments',
    'ItemCommentsPage',
    'ItemEvaluationChild',
    'CommentPictures',
    'RecommendWrap',
    'RecommendedForYou',
    'itemLowerBlocks',
    'ItemPromotions',
    'PromotionsList',
    'ItemNote',
  ],
  models: ['item'],
});
