import { isWechat, isWorkWechat, useNavigation, useRoute, useShop } from '../../app/hub';
import { addressOf } from '../../app/navigation/address';
import { wechatAuthorize } from '../../app/wechat';
import type { FullItem } from '../records';

/** Sends a guest to sign in, and from there back to the item. */
export function useLoginStep() {
  const { navigate } = useNavigation();
  const { routeName, params } = useRoute('Item', 'ItemComments', 'ItemCourseList');
  const { itemType = 'mall' } = params;
  return () => {
    if (isWechat && !isWorkWechat) void wechatAuthorize(addressOf({ routeName, params }));
    else navigate('Login', { needBack: true, reloadBack: true, itemType });
  };
}

/** Opens the page on which the user asks friends for a discount. It is personal, so a guest signs in first. */
export function useFriendHelp({ activities, fullItemDTO }: FullItem) {
  const { navigate } = useNavigation();
  const { itemType = 'mall' } = useRoute('Item', 'ItemComments', 'ItemCourseList').params;
  const userId = useShop((state) => state.user.baseUser.id);
  const login = useLoginStep();
  return () => {
    const activityId = activities?.friendHelp?.[0]?.activity.id;
    if (activityId === undefined) return;
    if (userId) navigate('FriendHelp', { itemId: fullItemDTO.item.id, userId, activityId, itemType });
    else login();
  };
}
