/*
 * Shows an item's policy text from the shop state. On mount it dispatches a load if nothing is
 * cached, then renders the text, a spinner or a retry button, depending on the cache and the
 * load's failure.
 */
import { useEffect, useEffectEvent } from 'react';
import { useDispatch, useEffectState, useShop } from '../../app/hub';
import { ActivityIndicator, RetryButton } from '../../kit';
import { RichText } from './RichText';

/** The after-sale policy, loaded when it is opened. */
export function Policy({ itemId }: { itemId: number }) {
  const dispatch = useDispatch();
  const category = useShop((state) => state.item.outerCategory[itemId]);
  const { failure } = useEffectState('item/getOuterCategory', itemId);
  const load = () => void dispatch({ type: 'item/getOuterCategory', payload: { itemId } });
  const start = useEffectEvent(() => {
    if (!category) load();
  });
  useEffect(() => start(), []);

  // A category without a policy renders as empty text.
  if (category) return <RichText html={category.policy ?? ''} />;
  if (!failure) return <ActivityIndicator text="加载中" />;
  return <RetryButton retry={load} />;
}
