import { json } from '../app/navigation/params';
import { defineRoutes } from '../app/navigation/routes';
import { storedDivisionIds } from '../app/navigation/subscriptions';
import type { NamesOf, RouteContext } from '../app/navigation/types';

const idIn = ({ currentScreen }: RouteContext) => String(currentScreen.params['itemId']);

async function loadItem(context: RouteContext) {
  const divisionIds = await storedDivisionIds();
  void context.dispatch({ type: 'item/getFullItem', payload: { itemId: idIn(context), divisionIds } });
}

const params = {
  itemId: 'id!',
  shopId: 'number',
  /** The live room that led here: the order will name it. */
  liveRoomId: 'id',
  /** The recommendation that led here. */
  recommendReportItem: json<{ recommendSource?: string }>(),
  /** Tells the site which of the two apps to offer. */
  itemType: 'text',
} as const;

export const itemRoutes = defineRoutes({
  Item: {
    params,
    path: 'items/:itemId',
    screen: 'ItemWrap',
    load(context) {
      void loadItem(context);
      void context.dispatch({ type: 'user/getUserInfo', payload: { needLogin: false } });
    },
  },
  ItemComments: { screen: 'ItemWrap', load: (context) => void loadItem(context), params },
  ItemCourseList: {
    params,
    screen: 'ItemWrap',
    load(context) {
      const payload = { init: true, itemId: idIn(context) };
      void context.dispatch({ type: 'item/getAllLessons', payload });
      void loadItem(context);
    },
  },
  ItemVideo: {},
});

declare module '../app/navigation/types' {
  interface Routes extends NamesOf<typeof itemRoutes> {}
}
