/*
 * Draws one cart line that can still be bought, with its tick, link to the item, quantity and
 * choice of promotion. The row keeps nothing about the line itself: each control dispatches a
 * change, and the new state comes back through the `line` prop. `usePromotions` decides whether
 * there is anything to switch between, and `PromotionChoice` then opens the picker. Quantity and
 * promotion button lie on top of the link at fixed places, so the text column leaves gaps that
 * must match the heights in the styles.
 */
import { memo, useState } from 'react';
import { View } from 'react-native';
import { Part, getItemTagType, isWeb, useDispatch, useRoute } from '../../app/hub';
import {
  Image,
  MarkerText,
  Pressable,
  Price,
  Stepper,
  Svg,
  SwipeAction,
  Text,
  createStyles,
  priceText,
  theme,
} from '../../kit';
import type { CandidatePromotion, CartLine } from '../records';
import { CartTick } from './CartTick';
import { choiceOf } from './lines';
import { itemLink, useCart } from './use-cart';

interface CartItemProps {
  line: CartLine;
  /** Selected for ordering or, in edit mode, for removal. */
  isTicked: boolean;
}

/**
 * `memo` redraws the row when `line` is a new object or `isTicked` changes, besides changes in
 * what its hooks read. A line altered in place would go unnoticed.
 */
export const CartItem = memo(function CartItem({ line, isTicked }: CartItemProps) {
  const { isInStore, editable, askToRemove, collect } = useCart();
  const { cartLineId, title, skuImageUrl, price, checkBoxLocked } = line;
  const choice = choiceOf(line);
  const promotions = usePromotions(line);
  // The visible bin exists only in the store's edit mode; elsewhere a line is deleted by swiping.
  // The title makes room for it through `besideBin`.
  const hasBin = isInStore && editable;
  // Both actions take a list of ids, here with a single entry. The label breaks into two lines
  // except on the web.
  const actions = [
    {
      text: isWeb ? '移入收藏夹' : '移入\n收藏夹',
      onPress: () => void collect([cartLineId], '收藏成功，可在我的收藏里查看'),
      style: styles.collect,
    },
    { text: '删除', onPress: () => askToRemove([cartLineId]) },
  ];
  // A locked line can't be newly ticked for an order, but one already ticked can still be
  // unticked. Edit mode ignores the lock, since a tick there only picks the line for removal.
  return (
    <SwipeAction autoClose right={actions}>
      <View style={styles.row}>
        <CartTick
          name={`选择${title}`}
          lines={[line]}
          isTicked={isTicked}
          disabled={checkBoxLocked && !editable && !isTicked}
        />
        <View style={styles.body}>
          <Pressable
            name={[title, choice, checkBoxLocked && '超过最大购买数量', priceText(price?.unitRealPrice)]
              .filter(Boolean)
              .join('，')}
            link={itemLink(line.itemId)}
            feedback="none"
            tight
            style={styles.link}
          >
            <Image source={{ uri: skuImageUrl }} style={styles.picture} />
            <View style={styles.words}>
              <Text numberOfLines={2} style={[styles.title, hasBin && styles.besideBin]}>
                {title}
              </Text>
              {!!choice && (
                <Text numberOfLines={1} style={styles.choice}>
                  {choice}
                </Text>
              )}
              <View style={styles.space} />
              {promotions && <View style={styles.changeSpace} />}
              {checkBoxLocked && <Text style={styles.tooMany}>超过最大购买数量</Text>}
              <View style={styles.price}>
                <Price amount={price?.unitRealPrice} size={18} style={line.isDisabled && styles.disabled} />
              </View>
            </View>
          </Pressable>
          {/* Outside the link: touching the quantity field doesn't open the item, and a screen reader finds each control. */}
          <View style={styles.quantity}>
            <Quantity line={line} />
          </View>
          {promotions && <PromotionChoice line={line} {...promotions} />}
          {hasBin && (
            <Pressable
              role="button"
              name={`删除${title}`}
              onPress={() => askToRemove([cartLineId])}
              style={styles.bin}
            >
              <Svg type="shanchusmall" size={18} color={theme.color_text_secondary} />
            </Pressable>
          )}
        </View>
      </View>
    </SwipeAction>
  );
});

/**
 * Two ways to change the quantity meet here: a step is sent at once, while typing is only noted
 * until the field loses focus.
 */
function Quantity({ line }: { line: CartLine }) {
  const dispatch = useDispatch();
  const { cartType } = useCart();
  const { cartLineId, quantity, buyLimit, checkBoxLocked } = line;
  const least = buyLimit?.min ?? 1;
  // Turns null into undefined, so a line without an upper limit passes no maximum to the stepper.
  const most = buyLimit?.max ?? undefined;
  // A locked quantity gets no stepper: the item's marker stands in its place or, without a marker,
  // plain text such as ×2.
  if (line.qtyLocked) {
    const marker = getItemTagType(line.itemAttributes);
    return marker ? <MarkerText type={marker} /> : <Text kind="note">×{quantity}</Text>;
  }
  // On blur this is called with an empty list, because the typed quantities have already gone to
  // the store through `cart/noteChanges` and there is nothing new to add.
  const send = (updateCartLines: { cartLineId: number; quantity: number }[]) =>
    void dispatch({ type: 'cart/changeCartItemQuantity', payload: { cartType, updateCartLines } });
  return (
    <Stepper
      name={`${line.title ?? '商品'}的数量`}
      value={quantity}
      min={least}
      disabled={line.isDisabled}
      // A quantity above the limit can only be lowered, and the first step goes to the limit.
      max={checkBoxLocked ? quantity : most}
      onChange={(value, isTyped) => {
        // With a limit of 5 and a locked line of 8, the stepper's maximum is 8, so it can't go up;
        // one step down reports 7, and 5 is sent. Without a known limit the reported value is used
        // as it is.
        const wanted = checkBoxLocked ? (most ?? value) : value;
        // A typed quantity is sent on blur, not on every digit.
        if (isTyped)
          dispatch({
            type: 'cart/noteChanges',
            payload: { changes: { [cartLineId]: { quantity: wanted } } },
          });
        else send([{ cartLineId, quantity: wanted }]);
      }}
      onBlur={() => send([])}
    />
  );
}

interface Promotions {
  applied: CandidatePromotion;
  candidates: readonly CandidatePromotion[];
}

/** The shop's promotions between which the line can change, if there are several. */
function usePromotions({ candidateShopPromotions: all }: CartLine): Promotions | undefined {
  const route = useRoute();
  // Both the route and its `type` must match; the scan cart opened with another type offers the
  // full list.
  const isScanShopping = route.routeName === 'ScanCart' && route.params.type === 'scanShopping';
  // Searched in the full list, before free gifts are filtered out for scan shopping. If no
  // promotion is marked as checked, the line gets no button at all.
  const applied = all?.find(({ extra }) => extra?.status === 'CHECKED');
  const candidates = isScanShopping
    ? all?.filter(({ activityCode }) => activityCode !== 'emitFreeGift')
    : all;
  // At least two candidates must be left after filtering: in scan shopping, one discount and one
  // 'emitFreeGift' leave a single candidate, so the result is undefined.
  return applied && candidates && candidates.length > 1 ? { applied, candidates } : undefined;
}

function PromotionChoice({ line, applied, candidates }: Promotions & { line: CartLine }) {
  const dispatch = useDispatch();
  const { cartType } = useCart();
  const [isOpen, setOpen] = useState(false);
  const { cartLineId, shopId, checkBoxLocked } = line;
  // The picker may hand back the id as text, so it is converted before the strict comparison: '12'
  // finds the promotion with id 12.
  const choose = (id: number | string) => {
    setOpen(false);
    const chosen = candidates.find(({ activityId }) => activityId === Number(id));
    // An unknown id or the promotion already applied ends here without a request. Comparing
    // objects works because `applied` and the candidates come from the same array, and `filter`
    // keeps its objects.
    if (!chosen || chosen === applied) return;
    const { activityId: shopActivityId, activityCode: shopActivityCode } = chosen;
    const activitySwitchLines = [{ cartLineId, shopId, shopActivityId, shopActivityCode }];
    void dispatch({ type: 'cart/onChangeShopPromotion', payload: { cartType, activitySwitchLines } });
  };
  // The picker is mounted only while open, so it starts afresh from the applied promotion each
  // time. The button moves up by the height of the note when the line shows that too many are
  // wanted.
  return (
    <>
      <Pressable
        role="button"
        name="换促销"
        tight
        onPress={() => setOpen(true)}
        style={[styles.change, checkBoxLocked && styles.aboveNote]}
      >
        <Text style={styles.changeText}>换促销</Text>
        <Svg type="arrowDown" size={10} color={theme.color_text_secondary} />
      </Pressable>
      {isOpen && (
        <Part
          name="PromotionPickerModal"
          visible
          title="修改促销"
          currentPromotionId={applied.activityId}
          promotions={candidates.map((promotion) => ({
            id: promotion.activityId,
            desc: promotion.activityDescribe,
            tag: promotion.activityLabel,
            startAt: promotion.startAt,
            expiredAt: promotion.expiredAt,
          }))}
          onSelectPromotion={choose}
          onClose={() => setOpen(false)}
        />
      )}
    </>
  );
}

/**
 * Sets the picture's size and the least height of the words beside it. The promotion button starts
 * at 96 + 10 = 106, just past the picture and the gap of `link`.
 */
const side = 96;
/**
 * These three heights are shared by the text column and the button lying over it. From the bottom
 * up come the price with 28, the note with 18 if shown, then the gap of 24 kept for the button.
 * Its bottom is therefore 28, or 28 + 18 = 46 with the note; a height changed in only one place
 * would make them overlap.
 */
const CHANGE_HEIGHT = 24;
const NOTE_HEIGHT = 18;
const PRICE_HEIGHT = 28;
/**
 * The bin is 44 wide at the edge of `body`, whose padding takes up 12 of that, so it covers 44 -
 * 12 = 32 of the title's width, exactly the margin in `besideBin`. The quantity's `right` of 12
 * lines it up with the same padding.
 */
const styles = createStyles({
  row: { flexDirection: 'row', paddingVertical: 10, backgroundColor: theme.white },
  body: { flex: 1, paddingRight: 12 },
  link: { flexDirection: 'row', gap: 10 },
  picture: { width: side, height: side, borderRadius: theme.radius_md },
  words: { flex: 1, minHeight: side },
  title: { fontSize: theme.font_size_base, lineHeight: 20 },
  besideBin: { marginRight: 32 },
  bin: {
    position: 'absolute',
    top: -10,
    right: 0,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  choice: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    marginTop: 4,
    paddingHorizontal: 6,
    borderRadius: theme.radius_sm,
    backgroundColor: theme.fill_grey,
    fontSize: theme.font_size_caption,
    lineHeight: 18,
    color: theme.color_text_caption,
  },
  change: {
    position: 'absolute',
    left: side + 10,
    bottom: PRICE_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    height: CHANGE_HEIGHT,
    paddingHorizontal: 6,
    borderRadius: theme.radius_sm,
    borderWidth: 1,
    borderColor: theme.color_border,
  },
  changeText: { fontSize: theme.font_size_caption, lineHeight: 16, color: theme.color_text_secondary },
  changeSpace: { height: CHANGE_HEIGHT },
  aboveNote: { bottom: PRICE_HEIGHT + NOTE_HEIGHT },
  space: { flex: 1, minHeight: 4 },
  tooMany: {
    fontSize: theme.font_size_caption,
    lineHeight: NOTE_HEIGHT,
    color: theme.brand_primary,
    textAlign: 'right',
  },
  price: { height: PRICE_HEIGHT, justifyContent: 'center' },
  disabled: { color: theme.gray },
  quantity: { position: 'absolute', right: 12, bottom: 0, minHeight: 28, justifyContent: 'center' },
  collect: { backgroundColor: theme.color_warning },
});
