import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import { linkTo, navigate, useEffectState, useRoute, useShop } from '../../app/hub';
import { Button, Modal, Text, createStyles, theme } from '../../kit';
import { preOrderRequestOf } from './request';
import { isUnanswered } from './unanswered';

const TITLE = '订单可能已提交';
const toOrders = { text: '我的订单', type: 'primary', onPress: () => navigate('OrderList') } as const;

export const alertUnanswered = () =>
  void Modal.alert(TITLE, '未收到提交结果，请先到我的订单中查看，以免重复下单', [
    { text: '知道了' },
    toOrders,
  ]);

export const confirmRepeat = (onPress: () => void) =>
  void Modal.alert(TITLE, '相同商品的订单可能已经生成，再次提交可能重复付款，仍要提交吗？', [
    toOrders,
    { text: '仍要提交', onPress },
    { text: '取消' },
  ]);

/** A warning at the top of a confirm page whose lines may already have been ordered. */
export function UnansweredNotice() {
  const { key, params } = useRoute('PreOrder');
  const userId = useShop(({ user }) => user.baseUser.id);
  const isSubmitting = useEffectState('cart/onSubmitOrder', key).loading;
  const [isShown, setShown] = useState(false);
  const check = useEffectEvent(() => isUnanswered(userId, preOrderRequestOf(key, params)).then(setShown));
  // Not checked while submitting: an order in flight always counts as unanswered.
  useEffect(() => void (isSubmitting || check()), [isSubmitting, userId]);
  if (!isShown) return null;
  return (
    <View role="status" style={styles.notice}>
      <Text style={styles.text}>{TITLE}，请先查看，以免重复下单</Text>
      <Button type="ghost" size="small" link={linkTo('OrderList')}>
        我的订单
      </Button>
    </View>
  );
}

const styles = createStyles({
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space_md,
    paddingVertical: theme.space_sm,
    paddingHorizontal: theme.space_md,
    backgroundColor: theme.fill_tip,
  },
  text: { flex: 1, fontSize: theme.font_size_subhead, color: theme.color_text_tip },
});
