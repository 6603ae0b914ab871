/*
 * Defines the item state, the rules for running its effects and its reactions to events of other
 * models. The effects are imported dynamically, while the state, the reducer and the run rules are
 * there at once. Run keys decide which loads compete: a newer load replaces an older one only
 * under the same key. Logout, region and favourite events rewrite the cached items without a
 * request.
 */
import { defineModel } from '../app/hub';
import type { ShopState } from '../app/store/hooks';
import type { RunRule } from '../app/store/model';
import { lastOf } from '../base/arrays';
import type { ItemId } from '../base/item-types';
import { withFields, withoutFavorites, withoutUser, withStaleOffers } from './cache';
import { noLessons } from './course/no-lessons';
import { helpKey } from './friend-help/key';
import type { ItemState } from './records';

/**
 * Courses keep their ids but get empty lessons, while friend-help campaigns are dropped whole.
 */
const withoutUserData = ({ items, courses }: ItemState) => ({
  items: withoutUser(items),
  courses: Object.fromEntries(Object.keys(courses).map((id) => [id, noLessons])),
  friendHelpData: {},
});

/**
 * Shared by loads whose payload names an item: the newest run for that item counts, so a slow
 * older answer can't overwrite it.
 */
const itemLoad: RunRule<{ payload: { itemId: ItemId } }> = {
  only: 'newest',
  key: ({ payload }) => payload.itemId,
  repeatAfterLogin: true,
};

export const itemModel = defineModel<'item'>({
  namespace: 'item',
  state: {
    items: {},
    failed: {},
    clockLead: 0,
    outerCategory: {},
    recommends: {},
    otherRecommends: {},
    itemRelations: {},
    courses: {},
    friendHelpData: {},
  },
  reducers: {
    updateItem: (state, { itemId, fields }) => ({ ...state, items: withFields(state.items, itemId, fields) }),
  },
  effects: () => import('./effects').then((module) => module.effects),
  runs: {
    getFullItem: {
      ...itemLoad,
      // A refresh of SKU 34 of item 12 runs as '12/34' and a plain load as 12, so neither cancels
      // the other.
      key: ({ payload: { itemId, skuId, isRefresh } }) => (isRefresh ? `${itemId}/${skuId}` : itemId),
    },
    getEbookItemDetail: itemLoad,
    getItemDetail: itemLoad,
    getOuterCategory: itemLoad,
    getItemRelations: itemLoad,
    getDefaultRecommend: itemLoad,
    getFirstLesson: itemLoad,
    getAllLessons: { key: itemLoad.key, repeatAfterLogin: true },
    addressInventory: itemLoad,
    getFriendHelpData: { only: 'newest', key: ({ payload }) => helpKey(payload), repeatAfterLogin: true },
    addCollect: { only: 'first', key: ({ payload }) => payload.favoriteItemDTO.itemId },
    deleteCollect: { only: 'first', key: ({ payload }) => payload.itemId },
    helpFriend: { only: 'first', key: ({ payload }) => JSON.stringify(payload) },
  },
  on: {
    'user/resetDataAfterLogout': (_, { put, state }) => put(withoutUserData(state())),
    // Stock depends on the region. Skips the item on screen, whose delivery row changed the region and
    // refetches.
    'common/changeRegion': (_, { put, state, shop }) =>
      put({
        items: withStaleOffers(
          state().items,
          lastOf((shop() as ShopState).router.routes)?.params?.['itemId'],
        ),
      }),
    'user/forgetCollectedItems': (_, { put, state }) => put({ items: withoutFavorites(state().items) }),
    'user/forgetCollectedItem': ({ payload: { itemId } }, { put, state }) => {
      // Without an item id there is nothing to unmark.
      if (itemId) put({ items: withFields(state().items, itemId, { checkIfCollect: false }) });
    },
  },
});
