import { defineRoutes } from '../app/navigation/routes';
import type { NamesOf } from '../app/navigation/types';

export const itemRoutes = defineRoutes({
  Item: { path: 'items/:itemId', screen: 'ItemWrap' },
  ItemComments: { screen: 'ItemWrap' },
  ItemCourseList: { screen: 'ItemWrap' },
  ItemVideo: {},
});

declare module '../app/navigation/types' {
  interface Routes extends NamesOf<typeof itemRoutes> {}
}
