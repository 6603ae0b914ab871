/*
 * Shows a promotion's running total in a foot bar with a link to the cart. The component
 * dispatches a cart query and reads the answer back from the store under the promotion's id, so
 * the query itself returns nothing here. The same query runs on mount, on return to the page, on a
 * tap after a failure and on reconnecting.
 */
import { useCallback, useEffect } from 'react';
import { View } from 'react-native';
import {
  defaultCartType,
  formatYuan,
  linkTo,
  useDispatch,
  useEffectState,
  useOnReturn,
  useShop,
} from '../../app/hub';
import { Button, FootBar, Pressable, Text, createStyles, theme, useRetryOnReconnect } from '../../kit';
import { generateBottomActivityText } from './activity-text';

/** The cart's total for one promotion, and how much is missing to qualify. */
export function ActivityBar({ activityId }: { activityId: string | number }) {
  const dispatch = useDispatch();
  const cartQuery = useCallback(
    () =>
      void dispatch({
        type: 'cart/cartQueryActivity',
        payload: { cartType: defaultCartType, promotionActivityId: activityId },
      }),
    [dispatch, activityId],
  );
  // The callback changes with `activityId`, so another promotion triggers a new query.
  useEffect(cartQuery, [cartQuery]);
  // The cart may have changed on the cart page or an item's page.
  useOnReturn(cartQuery);

  // Undefined until an answer for this promotion is stored; the note is then empty.
  const own = useShop(({ cart }) => cart.activityCartData[activityId]);
  const { failure } = useEffectState('cart/cartQueryActivity', String(activityId));
  // Only a failed query is repeated; after a success, reconnecting sends nothing.
  useRetryOnReconnect(() => failure && cartQuery());
  return (
    <FootBar>
      <View role="status" style={styles.texts}>
        <Text style={styles.total}>
          总价：<Text style={styles.amount}>{formatYuan(own?.summaryRealPrice)}</Text>
        </Text>
        {failure ? (
          <Pressable role="button" name="加载失败，点击重试" onPress={cartQuery}>
            <Text kind="note">加载失败，点击重试</Text>
          </Pressable>
        ) : (
          <Text kind="note" numberOfLines={1}>
            {own && generateBottomActivityText(own)}
          </Text>
        )}
      </View>
      <Button type="primary" link={linkTo('Cart')}>
        查看购物车
      </Button>
    </FootBar>
  );
}

const styles = createStyles({
  texts: { flex: 1, minWidth: 0 },
  total: { fontSize: theme.font_size_base },
  amount: { fontSize: theme.font_size_title, fontWeight: '600', color: theme.color_price },
});
