import { useRef, useState } from 'react';
import { alreadyReported, useDispatch } from '../../app/hub';
import { skuOf, withValue, type Values } from '../../item';
import { Toast } from '../../kit';
import type { Goods, ItemDetailsEntry, ItemReference, SkuDTO } from '../records';
import { selectedSkuOf, unsoldText } from './prices';

const PARTNER_GOODS = 4;

export interface SheetRow {
  /** The row's original item. Stays the same when another item of the series is chosen. */
  defaultItemId: number;
  itemDetail: ItemDetailsEntry;
  values: Values;
  /** The selected values whose SKU is still loading. */
  pendingValues?: Values;
  /** Undefined until the values identify a SKU. */
  selectedSku: SkuDTO | undefined;
  quantity: number;
  /** The order in which the row was checked; undefined if it is unchecked. */
  tick?: number;
}

const listPriceOf = (sku: SkuDTO | undefined) => sku?.extraPrice?.originalPrice ?? sku?.price;

/** The data for a row's card, with the prices of the most recently loaded SKU. */
export function goodsOf(entry: ItemDetailsEntry): Goods {
  const sku = selectedSkuOf(entry);
  const { activity, activityPrice } = entry.activityForSku ?? {};
  return {
    ...entry.item,
    price: listPriceOf(sku),
    discountPrice: activityPrice ?? sku?.price,
    presell: activity?.code === 'presell',
    simple: activity?.code === 'simple',
  };
}

export function isDisabled(entry: ItemDetailsEntry) {
  const goods = goodsOf(entry);
  return !!goods.presell || !!unsoldText(goods) || goods.businessType === PARTNER_GOODS;
}

/** Only physical goods have a quantity. */
export const hasQuantity = ({ item }: ItemDetailsEntry) => item.businessType === 1 || item.businessType === 2;

function withRecord(
  row: Pick<SheetRow, 'defaultItemId' | 'quantity' | 'tick'>,
  itemDetail: ItemDetailsEntry,
): SheetRow {
  const selectedSku = selectedSkuOf(itemDetail);
  return {
    defaultItemId: row.defaultItemId,
    itemDetail,
    selectedSku,
    values: Object.fromEntries(
      selectedSku?.attributes?.map(({ attrKey, attrVal }) => [attrKey, attrVal]) ?? [],
    ),
    quantity: hasQuantity(itemDetail) ? row.quantity : 1,
    tick: isDisabled(itemDetail) ? undefined : row.tick,
  };
}

export const cartLinesOf = (rows: readonly SheetRow[]) =>
  rows
    .filter(({ tick }) => tick)
    .sort((a, b) => a.tick! - b.tick!)
    .map(({ itemDetail: { item }, selectedSku, quantity }) => ({
      itemId: item.id,
      skuId: selectedSku?.id,
      shopId: item.shopId,
      price: listPriceOf(selectedSku),
      quantity,
    }));

export type SheetRows = ReturnType<typeof useSheetRows>;

/** The selections in the goods sheet. They survive closing it, and later `entries` don't replace them. */
export function useSheetRows(entries: readonly ItemDetailsEntry[]) {
  const dispatch = useDispatch();
  const [rows, setRows] = useState(() =>
    entries.map((entry) => withRecord({ defaultItemId: entry.item.id, quantity: 1 }, entry)),
  );
  /** The latest tap on a chip, by row. Responses to earlier taps are ignored. */
  const lastTap = useRef(new Map<number, object>());

  const change = ({ defaultItemId }: SheetRow, next: (row: SheetRow) => SheetRow) =>
    setRows((all) => all.map((row) => (row.defaultItemId === defaultItemId ? next(row) : row)));

  async function reload(row: SheetRow, item: ItemReference, pendingValues?: Values) {
    const tap = {};
    lastTap.current.set(row.defaultItemId, tap);
    change(row, (now) => ({ ...now, pendingValues }));
    const answer = await dispatch({ type: 'ugc/getItemDetails', payload: { items: [item] } }).catch(
      alreadyReported,
    );
    if (lastTap.current.get(row.defaultItemId) !== tap) return;
    const entry = answer?.[0];
    if (answer && !entry?.item) Toast.info('商品不存在');
    change(row, (now) => (entry?.item ? withRecord(now, entry) : { ...now, pendingValues: undefined }));
  }

  function choose(row: SheetRow, values: Values) {
    const { item, skus } = row.itemDetail;
    const sku = skuOf(skus ?? [], values);
    if (sku) return void reload(row, { itemId: item.id, skuId: sku.id }, values);
    lastTap.current.delete(row.defaultItemId);
    change(row, (now) => ({ ...now, values, pendingValues: undefined, selectedSku: undefined }));
  }

  return {
    rows,
    chooseValue: (row: SheetRow, name: string, value: string) =>
      choose(row, withValue(row.pendingValues ?? row.values, name, value)),
    chooseSeries(row: SheetRow, itemId: number) {
      if (itemId !== row.itemDetail.item.id) void reload(row, { itemId });
      // The user switched back to the displayed item: ignore the other item's pending response.
      else if (!row.pendingValues) lastTap.current.delete(row.defaultItemId);
    },
    setQuantity: (row: SheetRow, quantity: number) => change(row, (now) => ({ ...now, quantity })),
    setTicked(row: SheetRow, isTicked: boolean) {
      const tick = isTicked ? Math.max(...rows.map((one) => one.tick ?? 0)) + 1 : undefined;
      change(row, (now) => ({ ...now, tick }));
    },
  };
}
