import { defineRoutes } from '../app/navigation/routes';
import { storedDivisionIds } from '../app/navigation/subscriptions';
import type { NamesOf, RouteContext } from '../app/navigation/types';

const idIn = ({ currentScreen }: RouteContext) => String(currentScreen.params['itemId']);

async function loadItem(context: RouteContext) {
  const divisionIds = await storedDivisionIds();
  void context.dispatch({ type: 'item/getFullItem', payload: { itemId: idIn(context), divisionIds } });
}

export const itemRoutes = defineRoutes({
  Item: {
    path: 'items/:itemId',
    screen: 'ItemWrap',
    load(context) {
      void loadItem(context);
      void context.dispatch({ type: 'user/getUserInfo', payload: { needLogin: false } });
    },
  },
  ItemComments: { screen: 'ItemWrap', load: (context) => void loadItem(context) },
  ItemCourseList: {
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
