/*
 * Draws the bar an item is bought from: a customer service entry, a cart entry and the action
 * buttons, with a sold-out notice above them when it applies. The item and the current SKU choice
 * come in as props; usePrices turns them into a total and an activity, and actionsOf turns these
 * and the stock into the list of buttons. A press goes up through onAction for the owner to carry
 * out, except for friendHelp, which is run here. The cart count and the user come from the shop
 * store.
 */
import { View } from 'react-native';
import { linkTo, openChat, useEffectState, useShop } from '../../app/hub';
import {
  Badge,
  Button,
  Pressable,
  Svg,
  Text,
  createStyles,
  safeBottom,
  theme,
  useDelayedFlag,
  type Link,
} from '../../kit';
import type { IconName } from '../../kit';
import { cartTypeOf, isGiftCard, type Choice } from '../cache';
import { usePrices } from '../price/activity';
import { actionsOf, isGift, type Action } from '../purchase/actions';
import { useFriendHelp } from '../purchase/use-friend-help';
import type { FullItem } from '../records';

interface ItemBottomProps {
  item: FullItem;
  choice: Choice;
  /**
   * Never receives friendHelp, which calls openHelp here, nor notice, which is drawn as plain text
   * without a handler.
   */
  onAction(kind: Action['kind']): void;
}

/** The fixed bottom bar with the purchase buttons. */
export function ItemBottom({ item, choice, onAction }: ItemBottomProps) {
  const isCardList = isGiftCard(item.rootCategoryId);
  const { cartCount, user } = useShop((state) => ({
    cartCount: state.cart.cartCount[cartTypeOf(item.rootCategoryId)],
    user: state.user.baseUser,
  }));
  const openHelp = useFriendHelp(item);
  // Looked up by item id and passed to the addToCart button alone, so the other buttons show no
  // spinner while an add is running.
  const isAdding = useDelayedFlag(useEffectState('cart/addToCart', item.fullItemDTO.item.id).loading);
  const { activityForSku, selectedSku } = choice;
  // Nothing is called sold out while its stock is being asked for.
  const hasStock = choice.checkIfInventory || (!!selectedSku && !choice.isKnown);
  const { total, priceActivity } = usePrices(item, choice);
  // The kinds also serve as React keys below, so one list must not hold the same kind twice.
  const actions = actionsOf(item, { hasStock, total, activity: activityForSku.activity, priceActivity });
  // Courses, gifts and presales that haven't started don't get the notice, even without stock. For
  // any other item, a selected SKU with isKnown false makes hasStock true and hides it; once
  // isKnown is true and checkIfInventory is false, it appears.
  const isSoldOutHere =
    !hasStock &&
    !item.isCourse &&
    !isGift(item) &&
    !(priceActivity?.kind === 'presale' && priceActivity.phase === 'before');
  return (
    <View style={styles.foot}>
      {isSoldOutHere && <Text style={styles.notice}>当前地区该商品已售罄，请选择其他商品</Text>}
      <View style={styles.bar}>
        <Entry icon="kefu" caption="联系客服" onPress={() => openChat(user)} />
        <Entry
          icon={isCardList ? 'qiaqingdan' : 'wodegouwuche'}
          caption={isCardList ? '卡清单' : '购物车'}
          count={cartCount}
          link={linkTo('Cart', { isCardList, reloadBack: isCardList || item.isCourse })}
        />
        <View style={styles.actions}>
          {actions.map(({ kind, text, disabled }) =>
            kind === 'notice' ? (
              <View key={kind} style={styles.reason}>
                <Text style={styles.reasonText}>{text}</Text>
              </View>
            ) : (
              <Button
                key={kind}
                type={kind === 'addToCart' ? 'warning' : 'primary'}
                size="large"
                disabled={disabled}
                loading={kind === 'addToCart' && isAdding}
                onClick={() => (kind === 'friendHelp' ? openHelp() : onAction(kind))}
                style={styles.action}
              >
                {text}
              </Button>
            ),
          )}
        </View>
      </View>
    </View>
  );
}

interface EntryProps {
  icon: IconName;
  caption: string;
  /**
   * The store may have no count for this cart type; undefined then becomes 0 through the default
   * in Entry.
   */
  count?: number;
  link?: Link;
  onPress?(): void;
}
/**
 * The spoken name includes the count only when there is one: 3 gives "购物车，3件", while 0 gives just
 * the caption. The role follows from whether a link was passed.
 */
const Entry = ({ icon, caption, count = 0, link, onPress }: EntryProps) => (
  <Pressable
    role={link ? 'link' : 'button'}
    link={link}
    name={count ? `${caption}，${count}件` : caption}
    onPress={onPress}
    style={styles.entry}
  >
    <Text style={styles.caption}>{caption}</Text>
    <View>
      <Badge text={count} autoPosition>
        <Svg type={icon} size={24} color={theme.color_text_base} />
      </Badge>
    </View>
  </Pressable>
);

const styles = createStyles({
  foot: {
    backgroundColor: theme.white,
    borderTopWidth: 1,
    borderColor: theme.color_border,
    paddingBottom: safeBottom,
  },
  notice: {
    paddingVertical: 7,
    fontSize: theme.font_size_subhead,
    lineHeight: 18,
    color: theme.white,
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
    textAlign: 'center',
  },
  bar: { height: 60, flexDirection: 'row', alignItems: 'center', paddingLeft: 4, paddingRight: 12 },
  // Reversed, so that screen readers read the caption before the count.
  entry: {
    flexDirection: 'column-reverse',
    width: 60,
    height: 52,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 3,
  },
  caption: { fontSize: theme.font_size_icontext, lineHeight: 14, color: theme.color_text_secondary },
  actions: { flex: 1, flexDirection: 'row', gap: 8, marginLeft: 8 },
  action: { flex: 1, paddingHorizontal: 8 },
  reason: {
    flex: 1,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: theme.fill_disabled,
  },
  reasonText: { fontSize: theme.font_size_base, color: theme.gray },
});
