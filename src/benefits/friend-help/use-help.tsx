/*
 * Ties the campaign named by the route to its entry in the store and to the state of its request,
 * both found under the same `helpKey`.
 */
import { Pending, useDispatch, useEffectState, useRoute, useShop } from '../../app/hub';
import { helpKey } from '../../item';

/** Loads the route's friend-help campaign. Render `fallback` while it is missing. */
export function useHelp() {
  const dispatch = useDispatch();
  const { itemId, userId, activityId } = useRoute('FriendHelp', 'FriendHelpRule').params;
  const address = { itemId, userId, activityId };
  const help = useShop(({ item }) => item?.friendHelpData[helpKey(address)]);
  const { loading, failure } = useEffectState('item/getFriendHelpData', helpKey(address));
  const reload = () => dispatch({ type: 'item/getFriendHelpData', payload: address }).catch(() => {});
  // Before the first request there is neither loading nor failure, so `!failure` makes that moment
  // count as loading too.
  return {
    address,
    help,
    reload,
    fallback: <Pending loading={loading || !failure} failure={failure} retry={reload} />,
  };
}
