/*
 * Shows the delivery region on the item page with the stock there, and lets the shopper change it.
 * A new region, chosen here or elsewhere in the app, leads to `askForStock`, which requests the
 * stock of the selected SKU. Until the item carries new `offers`, the row treats the old stock as
 * outdated and shows neither answer. The region itself lives in the store's `common` state, so
 * other pages share it.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';
import { Part, defaultDivisionNames, useDispatch, useEffectState, useShop } from '../../app/hub';
import { choiceOf } from '../../item';
import type { FullItem } from '../../item/records';
import { Svg, Text, createStyles, theme } from '../../kit';
import { ItemRow } from './ItemRow';

/** The item page's row for the delivery region, and whether the item is in stock there. */
export default function ItemDelivery({ item, skuId }: { item: FullItem; skuId?: number }) {
  const dispatch = useDispatch();
  const { id: itemId, shopId } = item.fullItemDTO.item;
  const { divisionIds, divisionNames } = useShop(({ common }) => ({
    divisionIds: common.divisionIds,
    divisionNames: common.divisionNames || defaultDivisionNames,
  }));
  const { loading, failure } = useEffectState('item/addressInventory', itemId);
  // Undefined means never opened. The popup is mounted on the first tap and then stays mounted,
  // with `visible` switching between true and false.
  const [isChoosing, setChoosing] = useState<boolean>();
  /** The stock as it was known when the region was last changed. */
  const [formerOffers, setFormerOffers] = useState<FullItem['offers']>();
  const { selectedSku, checkIfInventory, isKnown } = choiceOf(item, skuId);

  // The region last handled here. It starts as the current one, so mounting the row sends no
  // request.
  const askedFor = useRef(divisionIds);
  function askForStock(ids: string) {
    askedFor.current = ids;
    // The region is noted above even without a selected SKU, but there is no stock to ask for.
    if (!selectedSku) return;
    // "1,2,3" gives province 1, city 2 and region 3; missing parts become empty strings.
    const [provinceId = '', cityId = '', regionId = ''] = ids.split(',');
    const { rootCategoryId } = item;
    const address = { provinceId, cityId, regionId, skuId: selectedSku.id, shopId, rootCategoryId };
    // Remembers the `offers` object itself, which is later compared by identity to tell whether
    // the answer has come in.
    setFormerOffers(item.offers);
    void dispatch({ type: 'item/addressInventory', payload: { itemId, address } });
  }
  // The cart and the checkout change the region too, while this page waits below them.
  const follow = useEffectEvent((ids: string) => ids !== askedFor.current && askForStock(ids));
  useEffect(() => void follow(divisionIds), [divisionIds]);

  function getCityInfo(names: string[], ids: string[]) {
    setChoosing(false);
    // Must run before the region is stored: `askedFor` then already holds the new ids when the
    // effect sees them, and the stock isn't requested twice.
    askForStock(ids.join(','));
    void dispatch({ type: 'common/setDivisionIds', payload: { divisionIds: ids.join(',') } });
    void dispatch({ type: 'common/setDivisionNames', payload: { divisionNames: names.join(',') } });
  }

  // Empty names are dropped, so a region with only two levels leaves no stray space.
  const place = divisionNames.split(',').filter(Boolean).join(' ');
  const isFormer = item.offers === formerOffers;
  // Without a selected SKU there is no pending answer to wait for, so `checkIfInventory` is used
  // as it stands.
  const isStockKnown = !loading && !isFormer && (isKnown || !selectedSku);
  // If the request fails, `offers` stays the former object, and the row asks the shopper to choose
  // the region again. While it is still loading, the text is empty.
  const unknown = isFormer && failure ? '库存查询失败，请重新选择地区' : '';
  const stock = isStockKnown ? (checkIfInventory ? '有货' : '无货') : unknown;
  // The non-breaking space keeps the stock line's height while there is nothing to say.
  return (
    <View style={styles.block}>
      <ItemRow label="送至" summary={[place, stock]} onClick={() => setChoosing(true)}>
        <View style={styles.place}>
          <Svg type="dingdanyedizhi" size={14} color={theme.brand_primary} />
          <Text numberOfLines={1}>{place}</Text>
        </View>
        <Text kind="note" style={isStockKnown && checkIfInventory && styles.inStock}>
          {stock || '\u00A0'}
        </Text>
      </ItemRow>
      {isChoosing !== undefined && (
        <Part
          name="AddressPopup"
          visible={isChoosing}
          itemCount={3}
          maskClosable
          value={divisionIds.split(',')}
          returnCityInfo={getCityInfo}
          onClose={() => setChoosing(false)}
        />
      )}
    </View>
  );
}

const styles = createStyles({
  block: { marginTop: theme.space_sm },
  place: { flexDirection: 'row', alignItems: 'center', gap: theme.space_xs },
  inStock: { color: theme.brand_primary },
});
