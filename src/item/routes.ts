import { json } from '../app/navigation/params';
import { defineRoutes } from '../app/navigation/routes';
import type { NamesOf } from '../app/navigation/types';

const params = {
  itemId: 'id!',
  shopId: 'number',
  /** The live room that the user came from. It is recorded in the order. */
  liveRoomId: 'id',
  /** The recommendation that the user came from. */
  recommendReportItem: json({ recommendSource: 'text' }),
  /** The site picks which of the two apps to offer from this parameter. */
  itemType: 'text',
} as const;

export const itemRoutes = defineRoutes({
  Item: {
    params,
    path: 'items/:itemId',
    screen: 'ItemWrap',
  },
  ItemComments: { screen: 'ItemWrap', params },
  ItemCourseList: {
    params,
    screen: 'ItemWrap',
  },
  ItemVideo: { params: { videoUri: 'text', poster: 'text' } },
  FriendHelp: {
    path: 'friendHelp/:itemId/:userId/:activityId',
    params: { itemType: 'text', isShare: 'flag' },
  },
  FriendHelpRule: { path: 'friendHelpRule/:itemId/:userId/:activityId' },
});

declare module '../app/navigation/types' {
  interface Routes extends NamesOf<typeof itemRoutes> {}
}
