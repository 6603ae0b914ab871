import { useState } from 'react';
import { storedDivisionIds, useShop } from '../../app/hub';
import { Pressable, Svg, createStyles, theme } from '../../kit';

export interface AddToCartProps {
  id: number | string;
  /** Loads the item for the shopper's region and makes it the current one. */
  getItemDetail(itemId: number | string, skuId: undefined, divisionIds: string): Promise<unknown>;
  /** Opens the choice of its variants, to put it into the cart. */
  popSkuSelector(purpose: 1): void;
  getUserCart(): unknown;
  getUserInfo(): unknown;
}

/** The cart button of a card. */
export function AddToCart({
  id,
  getItemDetail,
  popSkuSelector,
  getUserCart,
  getUserInfo,
}: Partial<AddToCartProps> & Pick<AddToCartProps, 'id'>) {
  const [isBusy, setBusy] = useState(false);
  const { isUserKnown } = useShop(({ user }) => ({
    isUserKnown: Object.keys(user?.userInfo ?? {}).length > 0,
  }));
  const add = async () => {
    setBusy(true);
    try {
      await getItemDetail?.(id, undefined, await storedDivisionIds());
      popSkuSelector?.(1);
      getUserCart?.();
      if (!isUserKnown) getUserInfo?.();
    } catch {
      // The shopper has been told; the card stays as it is.
    } finally {
      setBusy(false);
    }
  };
  return (
    <Pressable
      role="button"
      name="加入购物车"
      disabled={isBusy}
      onPress={() => void add()}
      style={styles.button}
    >
      <Svg type="jiarugouwuche" width={28} color={theme.brand_primary} />
    </Pressable>
  );
}

const styles = createStyles({ button: { margin: -8, padding: 8 } });
