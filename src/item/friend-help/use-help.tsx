import { Pending, useReload, useRoute, useShop } from '../../app/hub';
import { helpKey } from './key';

/** Loads the route's friend-help campaign. Render `fallback` while it is missing. */
export function useHelp() {
  const { itemId, userId, activityId } = useRoute('FriendHelp', 'FriendHelpRule').params;
  const address = { itemId, userId, activityId };
  const help = useShop(({ item }) => item?.friendHelpData[helpKey(address)]);
  const reload = useReload();
  return {
    address,
    help,
    reload,
    fallback: <Pending effect="item/getFriendHelpData" id={helpKey(address)} />,
  };
}
