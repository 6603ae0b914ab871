/*
 * Shows the chosen delivery region with a stock verdict, and lets the user pick another region. A
 * pick is stored first and then used to ask for stock. The answer isn't read from that dispatch:
 * loading and failure come from the effect's state, and the verdict from choiceOf on the next
 * render.
 */
import { memo, useState } from 'react';
import { View } from 'react-native';
import { Part, defaultDivisionNames, useDispatch, useEffectState, useShop } from '../../app/hub';
import { choiceOf } from '../cache';
import type { FullItem } from '../records';
import { Svg, Text, createStyles, theme } from '../../kit';
import { ItemRow } from './ItemRow';

/** The item page's row for the delivery region, and whether the item is in stock there. */
export default memo(function ItemDelivery({ item, skuId }: { item: FullItem; skuId?: number }) {
  const dispatch = useDispatch();
  const { id: itemId, shopId } = item.fullItemDTO.item;
  const { divisionIds, divisionNames } = useShop(({ common }) => ({
    divisionIds: common.divisionIds,
    divisionNames: common.divisionNames || defaultDivisionNames,
  }));
  const { loading, failure } = useEffectState('item/addressInventory', itemId);
  // Undefined until the first tap, so the popup isn't mounted before then. Afterwards false merely
  // hides it.
  const [isChoosing, setChoosing] = useState<boolean>();
  const { selectedSku, checkIfInventory, isKnown } = choiceOf(item, skuId);

  // Levels absent from the list become empty strings: ['1', '2'] sends regionId ''. Without a
  // selected SKU nothing is sent.
  function askForStock([provinceId = '', cityId = '', regionId = '']: string[]) {
    if (!selectedSku) return;
    const { rootCategoryId } = item;
    const address = { provinceId, cityId, regionId, skuId: selectedSku.id, shopId, rootCategoryId };
    void dispatch({ type: 'item/addressInventory', payload: { itemId, address } });
  }

  async function getCityInfo(names: string[], ids: string[]) {
    setChoosing(false);
    // Stock is only taken for the current region, so the region comes first.
    await Promise.all([
      dispatch({ type: 'common/setDivisionIds', payload: { divisionIds: ids.join(',') } }),
      dispatch({ type: 'common/setDivisionNames', payload: { divisionNames: names.join(',') } }),
    ]);
    // The ids are passed on directly, because divisionIds in this closure still holds the region
    // from before the dispatches.
    askForStock(ids);
  }

  // Empty levels are dropped, so 'A,,C' reads 'A C' without a double space.
  const place = divisionNames.split(',').filter(Boolean).join(' ');
  // With no SKU selected there is nothing to wait for, so the verdict of choiceOf counts as known.
  const isStockKnown = !loading && (isKnown || !selectedSku);
  const unknown = failure ? '库存查询失败，请重新选择地区' : '';
  // A known verdict wins over a failure. While loading without a failure the text is empty, and
  // the row draws a non-breaking space to keep its height.
  const stock = isStockKnown ? (checkIfInventory ? '有货' : '无货') : unknown;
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
});

const styles = createStyles({
  block: { marginTop: theme.space_sm },
  place: { flexDirection: 'row', alignItems: 'center', gap: theme.space_xs },
  inStock: { color: theme.brand_primary },
});
