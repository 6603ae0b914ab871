/*
 * Ties the item feature's screen and part names to imports that run on demand, and its route names
 * to functions that dispatch the requests behind them. The item routes share loadItem and the two
 * help routes share loadHelp, so a change to either reaches each route that names it.
 */
import { followRegion, named } from '../app/hub';
import type { LoadContext, Loads } from '../app/feature';
import { whenIdle } from '../platform/idle';
import { itemModel } from './model';

export const screens = {
  ItemWrap: () => import('./page/ItemWrapScreen'),
  ItemVideo: () => import('./video/ItemVideoScreen'),
  FriendHelp: () => import('./friend-help/FriendHelpScreen'),
  FriendHelpRule: () => import('./friend-help/FriendHelpRuleScreen'),
};

export const parts = {
  ItemRichText: () => named(import('./details/RichText'), 'RichText'),
  ItemSkuSelector: () => import('./choice/SkuSelector'),
  ItemComments: () => import('./comments/CommentsBlock'),
  ItemCommentsPage: () => import('./comments/CommentsPage'),

  // Two parts live in one module, so each entry also says which export it wants.
  ItemEvaluationChild: () => named(import('./comments/ItemEvaluationChild'), 'ItemEvaluationChild'),
  CommentPictures: () => named(import('./comments/ItemEvaluationChild'), 'CommentPictures'),
  RecommendWrap: () => import('./recommend/RecommendWrap'),
  RecommendedForYou: () => import('./recommend/RecommendedForYou'),
  itemLowerBlocks: () => import('./page/lower-blocks'),
  ItemPromotions: () => import('./rows/ItemPromotions'),
  PromotionsList: () => import('./rows/PromotionsList'),
  ItemNote: () => import('./rows/ItemNote'),
};

/**
 * The region is awaited before the item is requested. If that step rejects, no item request is
 * dispatched.
 */
async function loadItem(context: LoadContext<'Item'>) {
  await followRegion(context);
  const { itemId } = context.params;
  await context.dispatch({ type: 'item/getFullItem', payload: { itemId } });
}

const loadHelp = ({ dispatch, params: { itemId, userId, activityId } }: LoadContext<'FriendHelpRule'>) =>
  dispatch({ type: 'item/getFriendHelpData', payload: { itemId, userId, activityId } });

export const loads: Loads = {
  Item(context) {
    // A parameter change that keeps itemId 5 skips both dispatches, while a change from 5 to 6
    // loads again.
    const { navigation, prevScreen, params } = context;
    // An ebook's page has only marked its address.
    if (navigation.type === 'Navigation/SET_PARAMS' && prevScreen.params['itemId'] === params.itemId)
      return undefined;
    // Deferred, so that the item's page renders first.
    whenIdle(() => void context.dispatch({ type: 'user/getUserInfo', payload: { needLogin: false } }));
    // The returned promise covers the item alone; the user request is neither awaited nor able to
    // delay it.
    return loadItem(context);
  },
  ItemComments: loadItem,
  ItemCourseList: loadItem,
  FriendHelp: loadHelp,
  FriendHelpRule: loadHelp,
};

export const sensitiveModels = [itemModel];
