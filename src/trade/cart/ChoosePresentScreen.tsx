/*
 * Shows a promotion's candidate gifts with checkboxes, and sends the chosen ones as a cart
 * operation. What it knows of the promotion is read from the shop state, which the cart's gift
 * button fills before it opens this page. Taps change only local state; the confirm button
 * dispatches the whole choice and goes back.
 */
import { useState } from 'react';
import { View } from 'react-native';
import {
  defaultCartType,
  formatYuan,
  getItemTagType,
  useDispatch,
  useNavigation,
  useShop,
} from '../../app/hub';
import {
  BasePage,
  Button,
  Checkbox,
  Empty,
  FootBar,
  Image,
  MarkerText,
  PageScroll,
  Pressable,
  Text,
  Toast,
  createStyles,
  theme,
} from '../../kit';
import { Card } from '../Card';
import type { CartLine } from '../records';
import emptyCart from './empty-cart.png';
import { choiceOf, quantityText } from './lines';

/** Lets the shopper choose a promotion's gifts, up to its limit. */
export default function ChoosePresentScreen() {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  // The defaults apply while no promotion has been stored. `counts` gathers the remaining fields,
  // of which the limit and the selected count are used below.
  const {
    cartType = defaultCartType,
    cl = [],
    activityId,
    activityCode = '',
    matchCartLineIds = [],
    ...counts
  } = useShop(({ cart }) => cart.currentGiftData);
  const limit = Number(counts.giftLimitLineQuantities ?? 0);
  /** Undefined until the first tap. */
  const [changed, setChosen] = useState<readonly number[]>();
  // Until the first tap, the choice follows the gifts that arrive as checked. Unticking the last
  // gift leaves an empty array, not undefined, so `??` doesn't bring the initial choice back.
  const chosen = changed ?? cl.filter(({ checked }) => checked).map(({ skuId }) => skuId);

  // The gift data comes from the cart screen, and is lost on a page reload.
  if (!activityId)
    return (
      <BasePage title="赠品选择">
        <Empty
          uri={emptyCart}
          text="请在购物车中选择赠品"
          button={{ text: '去购物车', route: 'IndexCart' }}
          goIndex={false}
        />
      </BasePage>
    );

  // Unticking is tested first, so it works at the limit too. With a limit of 1, a tap on another
  // gift replaces the chosen one. With a limit of 3 and two chosen, a tap adds the third, and a
  // fourth only shows the message. A missing limit counts as 0, which lets nothing be added.
  const onCheck = (skuId: number) => {
    if (chosen.includes(skuId)) setChosen(chosen.filter((id) => id !== skuId));
    else if (limit === 1) setChosen([skuId]);
    else if (chosen.length < limit) setChosen([...chosen, skuId]);
    else Toast.info(`最多只能选择${limit}件赠品哦~`);
  };
  const confirmPresent = () => {
    // Filters the gift list instead of sending `chosen`, so the ids keep the list's order. Gifts
    // 11, 12 and 13, tapped as 13 and then 11, are sent as 11, 13. Chosen ids that are no longer
    // in the list drop out.
    const selectedGiftSkuIdSet = cl.map(({ skuId }) => skuId).filter((skuId) => chosen.includes(skuId));
    void dispatch({
      type: 'cart/activityOperation',
      payload: {
        cartType,
        activityId,
        activityCode,
        matchCartLineIds,
        selectedGiftSkuIdSet,
      },
    });
    // Runs without waiting for the operation, which may still be under way when the previous page
    // appears.
    goBack();
  };
  // The footer's count is the stored one until the first tap, and the length of the local choice
  // after it.
  return (
    <BasePage title="赠品选择">
      <PageScroll>
        <Card>
          {cl.map((gift) => (
            <Gift
              key={gift.skuId}
              gift={gift}
              checked={chosen.includes(gift.skuId)}
              square={limit > 1}
              onCheck={onCheck}
            />
          ))}
        </Card>
      </PageScroll>
      <FootBar>
        <Text>
          已选择{changed?.length ?? counts.selectedGiftLineQuantities}/{limit}件
        </Text>
        <Button type="primary" onClick={confirmPresent} style={styles.confirm}>
          确定
        </Button>
      </FootBar>
    </BasePage>
  );
}

interface GiftProps {
  gift: CartLine;
  checked: boolean;
  /**
   * Draws a square box, used when more than one gift may be chosen.
   */
  square: boolean;
  onCheck(skuId: number): void;
}

function Gift({ gift, checked, square, onCheck }: GiftProps) {
  // A locked checkbox is read as a gift out of stock: the row is disabled and dimmed. A missing
  // flag counts as in stock.
  const { checkBoxLocked: isShort = false, title, quantity } = gift;
  const price = formatYuan(gift.price?.unitOriginalPrice);
  const marker = getItemTagType(gift.itemAttributes);
  // Always part of the spoken name, but on screen a marker takes its place if the gift has one and
  // is in stock.
  const state = isShort ? '赠品缺货' : quantityText(quantity);
  // The whole row is the checkbox, and the Checkbox inside has no handler and only draws the
  // state. Empty parts are filtered out of the name, so that it has no stray commas.
  return (
    <Pressable
      role="checkbox"
      name={[title, choiceOf(gift), price, state].filter(Boolean).join('，')}
      checked={checked}
      disabled={isShort}
      onPress={() => onCheck(gift.skuId)}
      feedback="shade"
      tight
      style={styles.gift}
    >
      <Checkbox checked={checked} square={square} disabled={isShort} isAddColor={!isShort} />
      <Image source={{ uri: gift.skuImageUrl }} style={[styles.picture, isShort && styles.dim]} />
      <View style={styles.words}>
        <Text numberOfLines={1} style={isShort && styles.off}>
          {title}
        </Text>
        <Text style={styles.note}>{choiceOf(gift)}</Text>
        <View style={styles.foot}>
          <Text style={[styles.price, isShort && styles.off]}>{price}</Text>
          {marker && !isShort ? <MarkerText type={marker} /> : <Text style={styles.note}>{state}</Text>}
        </View>
      </View>
    </Pressable>
  );
}

const styles = createStyles({
  gift: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: theme.space_md },
  picture: { width: 88, height: 88, borderRadius: theme.radius_md },
  dim: { opacity: 0.6 },
  words: { flex: 1, alignSelf: 'stretch', gap: theme.space_xs },
  off: { color: theme.gray },
  note: { fontSize: theme.font_size_caption, color: theme.color_text_caption },
  foot: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginTop: 'auto' },
  price: { fontSize: theme.font_size_heading, color: theme.color_price },
  confirm: { minWidth: 108 },
});
