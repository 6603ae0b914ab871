/*
 * Provides the rows of the gift card lists, all built on `BaseShoppingCard`. Usable and disabled
 * cards are for viewing, while the selectable one reads the cart and asks it to price the order
 * again. Order entries have another shape than the user's cards, so they pass through `toGiftCard`
 * before they are drawn.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { formatYuan, useDispatch, useShop } from '../../app/hub';
import { Checkbox, Notice, Pressable, Text, createStyles, theme } from '../../kit';
import type { GiftCardBenefit } from '../../trade/checkout/records';
import { BaseShoppingCard, cardStyles } from './BaseShoppingCard';
import { stampOf, toGiftCard } from './cards';
import type { GiftCard } from './records';
import picture from './shopping-card-empty.png';

export const UsableShoppingCard = ({ itemData }: { itemData: GiftCard }) => (
  <View style={cardStyles.row}>
    <BaseShoppingCard card={itemData} />
  </View>
);

export function DisabledShoppingCard({ itemData }: { itemData: GiftCard }) {
  // `Date.now` is passed uncalled, so React runs it once on mount. The stamp is judged against
  // that moment on every later render.
  const [now] = useState(Date.now);
  return (
    <View style={cardStyles.row}>
      <BaseShoppingCard card={itemData} isGray stamp={stampOf(itemData, now)} />
    </View>
  );
}

/** A card usable on the order. Its checkbox shows the shopper's choice until that is priced, then the server's response. */
export function SelectShoppingCard({ itemData }: { itemData: GiftCardBenefit }) {
  const dispatch = useDispatch();
  const { benefitId, activity, benefitUsageInfo } = itemData;
  // Not every entry of `benefitParams` has a `benefitId`, hence the `in` check before the
  // comparison.
  const checked = useShop(({ cart }) =>
    cart.isPriced
      ? !!activity.checked
      : cart.benefitParams.some((param) => 'benefitId' in param && param.benefitId === benefitId),
  );
  const card = toGiftCard(itemData);
  // Depends on the server's `checked`, not on the shopper's pending choice, because the amount
  // comes from the server as well. When empty, it is left out of the spoken name.
  const use = activity.checked ? `本次使用：${formatYuan(benefitUsageInfo?.currentUse)}` : '';
  // Checking and unchecking send the same payload; the direction isn't part of it.
  const toggle = () =>
    void dispatch({
      type: 'cart/refreshPreOrderShoppingCard',
      payload: { benefitType: 'SHOPPING_CARD', activityId: activity.id, shopId: activity.shopId, benefitId },
    });
  return (
    <Pressable
      role="checkbox"
      name={[`礼品卡${card.resourceId}`, `余额${formatYuan(card.balance)}`, use].filter(Boolean).join('，')}
      checked={checked}
      onPress={toggle}
      feedback="none"
      tight
      style={[cardStyles.row, styles.choice]}
    >
      <Checkbox checked={checked} />
      <View style={styles.card}>
        <BaseShoppingCard card={card} renderCenterRight={() => <Text style={cardStyles.text}>{use}</Text>} />
      </View>
    </Pressable>
  );
}

export const NoCards = () => <Notice picture={picture} text="您暂无可用礼品卡~" />;

const styles = createStyles({
  choice: { flexDirection: 'row', alignItems: 'center', gap: theme.space_xs },
  card: { flex: 1 },
});
