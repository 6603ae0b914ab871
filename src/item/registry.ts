import type { LoadContext, Loads } from '../app/feature';
import { followRegion } from '../app/common/region';
import { DynamicModules, named } from '../app/registry';
import { ignoreFailure } from '../base/failures';
import { whenIdle } from '../platform/idle';
import { itemModel } from './model';

export const screens = {
  // Also loads the promotion and delivery rows: arriving later, they would push down the content below.
  ItemWrap: () =>
    Promise.all([
      import('./page/ItemWrapScreen'),
      // Only preloads: the page opens without these two, and their parts fetch them again.
      DynamicModules.loadModule('ItemPromotions').catch(ignoreFailure),
      DynamicModules.loadModule('ItemDelivery').catch(ignoreFailure),
    ]).then(([screen]) => screen),
  ItemVideo: () => import('./video/ItemVideoScreen'),
};

export const parts = {
  ItemRichText: () => named(import('./details/RichText'), 'RichText'),
  ItemSkuSelector: () => import('./choice/SkuSelector'),
  ItemComments: () => import('./comments/CommentsBlock'),
  ItemCommentsPage: () => import('./comments/CommentsPage'),

  ItemEvaluationChild: () => named(import('./comments/ItemEvaluationChild'), 'ItemEvaluationChild'),
  CommentPictures: () => named(import('./comments/ItemEvaluationChild'), 'CommentPictures'),
  RecommendWrap: () => import('./recommend/RecommendWrap'),
  RecommendedForYou: () => import('./recommend/RecommendedForYou'),
  itemLowerBlocks: () => import('./page/lower-blocks'),
};

async function loadItem(context: LoadContext<'Item'>) {
  await followRegion(context);
  const { itemId } = context.params;
  await context.dispatch({ type: 'item/getFullItem', payload: { itemId } });
}

export const loads: Loads = {
  Item(context) {
    // Deferred, so that the item's page renders first.
    whenIdle(() => void context.dispatch({ type: 'user/getUserInfo', payload: { needLogin: false } }));
    return loadItem(context);
  },
  ItemComments: loadItem,
  ItemCourseList: loadItem,
};

export const sensitiveModels = [itemModel];
