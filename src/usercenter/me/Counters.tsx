import { View } from 'react-native';
import type { UserCenterCount } from '../../accounts/records';
import { linkTo, useShop } from '../../app/hub';
import { Badge, Pressable, Svg, Text, createStyles, theme, type IconName, type Link } from '../../kit';

type Counter = keyof UserCenterCount;
const MAX_HISTORY_COUNT = 99;
const reloadBack = true;

const orderList = (activeTabIndex: number) => linkTo('OrderList', { activeTabIndex, reloadBack });

export function OrderCounters() {
  const counts = useShop(({ user }) => user.userCenterCount);
  const cell = (title: string, icon: IconName, counter: Counter, link: Link) => (
    <Pressable
      name={[title.replace(/\s/, ''), counts[counter]].filter(Boolean).join('，')}
      link={link}
      style={[styles.order, styles.reversed]}
    >
      <Text>{title}</Text>
      <View>
        <Badge text={counts[counter]}>
          <Svg type={icon} size={28} color={theme.dark} />
        </Badge>
      </View>
    </Pressable>
  );
  return (
    <View style={[styles.card, styles.orders]}>
      {cell('待付款', 'daifukuan', 'payingNum', orderList(1))}
      {cell('待发货', 'daifahuo', 'sendingNum', orderList(2))}
      {cell('待收货', 'daishouhuo', 'receivingNum', orderList(3))}
      {cell(
        '待评价',
        'pingjia',
        'evaluationNum',
        linkTo('EvaluationsLists', { activeTabIndex: 0, reloadBack }),
      )}
      {cell('售\u3000后', 'shouhou', 'refunding', linkTo('AfterSaleList', { reloadBack }))}
      <Pressable name="全部订单" link={orderList(0)} style={[styles.order, styles.all]}>
        <Text style={styles.quiet}>全部订单</Text>
        <Svg type="arrowright" size={14} color={theme.gray} />
      </Pressable>
    </View>
  );
}

export function Statistics() {
  const { couponNum, cardNum, itemCollectionNum, viewHistoryNum } = useShop(
    ({ user }) => user.userCenterCount,
  );
  const visits =
    viewHistoryNum && viewHistoryNum > MAX_HISTORY_COUNT ? `${MAX_HISTORY_COUNT}+` : viewHistoryNum;
  const cells = [
    ['优惠券', couponNum, linkTo('Coupons', { activeTabIndex: 1, reloadBack })],
    ['礼品卡', cardNum, linkTo('ShoppingCard', { reloadBack })],
    ['我的收藏', itemCollectionNum, linkTo('Collections', { reloadBack })],
    ['浏览记录', visits, linkTo('ViewHistory', { reloadBack })],
  ] as const;
  return (
    <View style={[styles.card, styles.statistics]}>
      {cells.map(([label, count, link], place) => (
        <Pressable
          key={label}
          name={count === undefined ? label : `${count}，${label}`}
          link={link}
          style={[styles.statistic, place > 0 && styles.divided]}
        >
          <Text kind="title">{count ?? '-'}</Text>
          <Text kind="note">{label}</Text>
        </Pressable>
      ))}
    </View>
  );
}

const styles = createStyles({
  card: { flexDirection: 'row', borderRadius: theme.radius_md, backgroundColor: theme.white },
  orders: { flexWrap: 'wrap', paddingVertical: theme.space_sm },
  order: {
    width: '33.33%',
    height: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
  },
  // Reversed, so that screen readers read the title before the count.
  reversed: { flexDirection: 'row-reverse' },
  all: { gap: 2 },
  quiet: { color: theme.color_text_secondary },
  statistics: { paddingVertical: 14 },
  statistic: { flex: 1, alignItems: 'center' },
  divided: { borderLeftWidth: 1, borderLeftColor: theme.border_color_base },
});
