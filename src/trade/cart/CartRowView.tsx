/*
 * Turns one row of the cart's flat list into its view. The outer component draws the card's edges
 * and the divider from the row's flags, then a switch on the row's kind picks the content. Rows
 * bring their own data, while the store flag, the cart type and the actions on expired goods come
 * from `useCart`. The gift button hands its data to another page through the shop state, so it has
 * to store that data before it navigates.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { useDispatch, useNavigation } from '../../app/hub';
import { Button, Pressable, PromotionTag, Svg, Text, createStyles, theme } from '../../kit';
import { AddOnLink } from '../promotion/AddOnLink';
import { PromotionLine } from '../promotion/PromotionLine';
import { headText } from '../promotion/texts';
import type { CartPromotion } from '../records';
import { CartItem } from './CartItem';
import { CartInvalidItem } from './CartInvalidItem';
import { CartTick } from './CartTick';
import PresentCard from './PresentCard';
import type { CartRow } from './rows';
import { ShopCoupons } from './ShopCoupons';
import { useCart } from './use-cart';

interface CartRowViewProps {
  row: CartRow;
  isTicked: boolean;
}

/**
 * A card isn't one view but a run of rows. The row with isFirst rounds the top corners and adds
 * the gap above, the one with isLast rounds the bottom corners, and those between are plain white
 * strips. A row with both flags makes a card by itself.
 */
export function CartRowView({ row, isTicked }: CartRowViewProps) {
  return (
    <View style={[styles.row, row.isFirst && styles.first, row.isLast && styles.last]}>
      {row.isDivided && <View style={styles.divider} />}
      <Content row={row} isTicked={isTicked} />
    </View>
  );
}

/**
 * Only the kinds with a checkbox get isTicked: `line`, `shop` and `mallPromotion`. The other kinds
 * ignore it.
 */
function Content({ row, isTicked }: CartRowViewProps) {
  switch (row.kind) {
    case 'line':
      return <CartItem line={row.line} isTicked={isTicked} />;
    case 'shop':
      return <ShopHead row={row} isTicked={isTicked} />;
    // Passes the promotion rather than the row. `memo` compares props by identity, so a new row
    // around the same promotion object doesn't re-render the promotion by itself.
    case 'promotion':
      return <ShopPromotion promotion={row.promotion} />;
    case 'gift':
      return <PresentCard {...row.gift} containerStyle={styles.gift} />;
    case 'mallPromotion':
      return <MallPromotionHead row={row} isTicked={isTicked} />;
    case 'invalidHead':
      return <InvalidHead row={row} />;
    case 'invalidLine':
      return <CartInvalidItem line={row.line} />;
  }
}

/**
 * Narrows the union to the row of one kind, so that a head can read fields which other kinds may
 * lack, such as `coupons`.
 */
type RowOf<Kind> = Extract<CartRow, { kind: Kind }>;

function ShopHead({ row, isTicked }: { row: RowOf<'shop'>; isTicked: boolean }) {
  const { name, lines, coupons, isInner } = row;
  // An inner shop gets a small caption instead of a head: its name and coupons, without a
  // checkbox, an icon or the heading role.
  if (isInner)
    return (
      <View style={styles.innerShop}>
        <Text numberOfLines={1} style={styles.innerShopName}>
          {name}
        </Text>
        <ShopCoupons coupons={coupons} />
      </View>
    );
  return (
    <View style={styles.head}>
      <CartTick name={`选择${name ?? '店铺'}的全部商品`} lines={lines} isTicked={isTicked} />
      <Svg type="dingdanyedianpu" size={18} color={theme.color_text_base} />
      <Text role="heading" numberOfLines={1} style={styles.shopName}>
        {name}
      </Text>
      <ShopCoupons coupons={coupons} />
    </View>
  );
}

/**
 * A store's cart turns the add-on off here, just as it hides the link in the mall promotion's
 * head.
 */
const ShopPromotion = memo(function ShopPromotion({ promotion }: { promotion: CartPromotion }) {
  const { isInStore } = useCart();
  return (
    <PromotionLine
      {...promotion}
      validGiftNum={promotion.selectedGiftLineQuantities ?? 0}
      canAddOn={!isInStore}
      rightButton={giftsAreOpen(promotion) && <GiftButton promotion={promotion} />}
      activityWrapStyle={styles.promotion}
    />
  );
});

/**
 * The gift button needs a satisfied free-gift promotion whose limit and selected count are both
 * known. A missing number becomes -1 and fails, and so does text that isn't a number, as NaN >= 0
 * is false. Zero passes: a promotion with no gift selected yet must still show the button.
 * `satisfied` has to be exactly true, so undefined hides the button too.
 */
const giftsAreOpen = ({ display, satisfied, selectedGiftLineQuantities }: CartPromotion) =>
  display?.key === 'emit.free.gift' &&
  satisfied === true &&
  Number(display.details?.limitedQuantity ?? -1) >= 0 &&
  Number(selectedGiftLineQuantities ?? -1) >= 0;

function GiftButton({ promotion }: { promotion: CartPromotion }) {
  const dispatch = useDispatch();
  const { navigate } = useNavigation();
  const { cartType } = useCart();
  // The button is only rendered once giftsAreOpen has passed, so the count is at least 0 here. A
  // count of 0 reads 领取赠品, and a count of 2 reads 更换赠品.
  const text = Number(promotion.selectedGiftLineQuantities) ? '更换赠品' : '领取赠品';
  const open = () => {
    const { activityId, activityCode, candidateGiftCartLines, matchCartLineIds } = promotion;
    // Has to come before `navigate`. The gift page takes its data from the shop state and not from
    // the route, and without an activityId it shows only a notice. The fallbacks turn missing
    // lists into empty ones and missing counts into 0.
    dispatch({
      type: 'cart/storePresentData',
      payload: {
        cartType,
        activityId,
        activityCode,
        cl: candidateGiftCartLines ?? [],
        giftLimitLineQuantities: promotion.giftLimitLineQuantities ?? 0,
        selectedGiftLineQuantities: promotion.selectedGiftLineQuantities ?? 0,
        matchCartLineIds: matchCartLineIds ?? [],
      },
    });
    navigate('ChoosePresent', { reloadBack: true });
  };
  return (
    <Pressable role="button" name={text} onPress={open} style={styles.giftButton}>
      <Text style={styles.giftText}>{text}</Text>
      <Svg type="loucenggengduo" size={10} color={theme.color_primary} />
    </Pressable>
  );
}

/**
 * The checkbox acts on all the lines that the row carries, as in a shop's head. In a store's cart
 * CartTick leaves only a margin, and the add-on link is dropped as well.
 */
function MallPromotionHead({ row, isTicked }: { row: RowOf<'mallPromotion'>; isTicked: boolean }) {
  const { isInStore } = useCart();
  const { promotion, lines } = row;
  return (
    <View style={styles.head}>
      <CartTick name={`选择${promotion.activityLabel}活动的全部商品`} lines={lines} isTicked={isTicked} />
      <View style={styles.mallWords}>
        <PromotionTag tagStyle={styles.tag} tagTextStyle={styles.tagText}>
          {promotion.activityLabel}
        </PromotionTag>
        <Text numberOfLines={2} style={styles.mallText}>
          {headText(promotion)}
        </Text>
      </View>
      {!isInStore && (
        <AddOnLink promotion={promotion} satisfied={promotion.satisfied} desc={promotion.activityName} />
      )}
    </View>
  );
}

function InvalidHead({ row }: { row: RowOf<'invalidHead'> }) {
  const { collect, remove } = useCart();
  // The head's row carries the expired lines itself, so each button hands over all their ids in
  // one call.
  const ids = row.lines.map(({ cartLineId }) => cartLineId);
  return (
    <View style={[styles.head, styles.invalidHead]}>
      <Text role="heading" style={styles.shopName}>
        已失效商品
      </Text>
      <Button size="small" onClick={() => void collect(ids, '移入收藏夹成功')}>
        移入收藏夹
      </Button>
      <Button size="small" onClick={() => remove(ids)}>
        清空失效商品
      </Button>
    </View>
  );
}

/**
 * Each row clips its overflow, because content could otherwise paint over the corners that `first`
 * and `last` round. The 40 in `innerShop` and `gift` equals the width of the checkbox in CartTick,
 * which lines them up with what follows the checkbox; change them together.
 */
const styles = createStyles({
  row: { marginHorizontal: 12, backgroundColor: theme.white, overflow: 'hidden' },
  first: { marginTop: 10, borderTopLeftRadius: theme.radius_md, borderTopRightRadius: theme.radius_md },
  last: {
    paddingBottom: 4,
    borderBottomLeftRadius: theme.radius_md,
    borderBottomRightRadius: theme.radius_md,
  },
  divider: { height: 1, marginVertical: 6, marginLeft: 12, backgroundColor: theme.color_border },
  head: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingRight: 12 },
  shopName: { flex: 1, marginLeft: 6, fontSize: theme.font_size_heading, lineHeight: 20, fontWeight: '600' },
  innerShop: { flexDirection: 'row', alignItems: 'center', minHeight: 28, paddingLeft: 40, paddingRight: 12 },
  innerShopName: { flex: 1, fontSize: theme.font_size_caption, lineHeight: 18, color: theme.gray },
  promotion: { minHeight: 28, paddingHorizontal: 12 },
  gift: { marginTop: 6, marginLeft: 40, marginRight: 12, borderRadius: theme.radius_md },
  giftButton: { flexDirection: 'row', alignItems: 'center', gap: 2, paddingLeft: 4 },
  giftText: { fontSize: theme.font_size_caption, lineHeight: 18, color: theme.color_primary },
  mallWords: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  tag: { maxWidth: '50%', alignSelf: 'center' },
  tagText: { fontSize: theme.font_size_caption_sm },
  mallText: { flex: 1, fontSize: theme.font_size_caption, lineHeight: 16, color: theme.brand_primary },
  invalidHead: { paddingLeft: 6, gap: 8 },
});
