/*
 * Shows a floating button with the first item's picture and the item count, and a side sheet in
 * which goods are ticked, configured and added to the cart together. The selections live in
 * `useSheetRows`, which is called here, outside the modal, so closing the sheet doesn't lose them.
 * Adding reads the rows, checks them, dispatches a single `cart/addToCart` and then closes the
 * sheet.
 */
import { useState } from 'react';
import { View } from 'react-native';
import {
  alreadyReported,
  defaultCartType,
  linkTo,
  useDispatch,
  useEffectState,
  useOneAtATime,
} from '../../app/hub';
import {
  Button,
  Image,
  Modal,
  Pressable,
  SheetScroll,
  Svg,
  Text,
  Toast,
  createStyles,
  getBorderStyle,
  theme,
} from '../../kit';
import type { ItemDetailsEntry } from '../records';
import { GoodsSkuSelectItem } from './GoodsSkuSelectItem';
import { cartLinesOf, useSheetRows } from './sheet-rows';

/** The side sheet that adds a post's selected goods to the cart, and the button that opens it. */
export function PostGoodsSheet({ itemDetails }: { itemDetails: readonly ItemDetailsEntry[] }) {
  const dispatch = useDispatch();
  const sheet = useSheetRows(itemDetails);
  const [visible, setVisible] = useState(false);
  // Choosing a SKU or another item of a series dispatches this same effect. The button is disabled
  // meanwhile, because the row still holds the previous `selectedSku`, and that one would go into
  // the cart.
  const { loading } = useEffectState('ugc/getItemDetails');
  const { oneAtATime, isBusy } = useOneAtATime();
  const close = () => setVisible(false);

  const addToCart = oneAtATime(async () => {
    // The lines come in the order of ticking. `skuId` is undefined where the chosen values don't
    // identify a SKU.
    const ticked = cartLinesOf(sheet.rows);
    // Drops the lines without a SKU and narrows the type for the payload. Comparing the lengths
    // then reveals them: 3 ticked and 2 left means a toast, and none of the three is added.
    const lines = ticked.flatMap(({ skuId, ...line }) => (skuId ? [{ ...line, skuId }] : []));
    if (!ticked.length) return Toast.info('请选择商品');
    if (lines.length < ticked.length) return Toast.info('请选择商品规格');
    // Awaited, so the promise given to `oneAtATime` lasts until the request has settled.
    await dispatch({ type: 'cart/addToCart', payload: { lines, cartType: defaultCartType } })
      .then(() => Toast.info('加购成功'), alreadyReported)
      .then(close);
  });

  return (
    <>
      <Pressable
        role="button"
        name={`相关商品，共${itemDetails.length}件`}
        onPress={() => setVisible(true)}
        style={styles.opener}
      >
        <Image source={{ uri: itemDetails[0]?.item.mainImage }} style={styles.picture} />
        <Text style={styles.count}>{`<<共${itemDetails.length}件`}</Text>
      </Pressable>
      <Modal side visible={visible} title="相关商品" maskClosable closable onClose={close}>
        <SheetScroll style={styles.fill}>
          {sheet.rows.map((row) => (
            <GoodsSkuSelectItem key={row.defaultItemId} row={row} sheet={sheet} onLeave={close} />
          ))}
        </SheetScroll>
        <View style={styles.footer}>
          <Pressable name="购物车" link={linkTo('Cart')} onPress={close} style={styles.cart}>
            <Svg type="wodegouwuche" color={theme.color_text_base} />
            <Text kind="tiny">购物车</Text>
          </Pressable>
          <Button type="primary" disabled={loading} loading={isBusy} onClick={addToCart} style={styles.fill}>
            {loading ? '加载中' : '一键加购'}
          </Button>
        </View>
      </Modal>
    </>
  );
}

const styles = createStyles({
  opener: {
    position: 'absolute',
    right: 12,
    bottom: 16,
    overflow: 'hidden',
    borderRadius: theme.radius_md,
    backgroundColor: theme.white,
    boxShadow: '0 2px 10px rgba(0, 0, 0, 0.2)',
  },
  picture: { width: 66, height: 58 },
  count: {
    lineHeight: 22,
    textAlign: 'center',
    fontSize: theme.font_size_caption,
    color: theme.white,
    backgroundColor: theme.fill_toast,
  },
  fill: { flex: 1 },
  footer: {
    height: 56,
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: theme.space_md,
    ...getBorderStyle('top'),
  },
  cart: { width: 68, alignItems: 'center' },
});
