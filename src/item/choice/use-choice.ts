/*
 * Holds the values and quantity picked for an item, and derives the SKU, its offer and the allowed
 * quantity from them on each render. Choosing a value reports the SKU once the values name one: at
 * once if its offer is known, otherwise after a fetch has succeeded. Confirming waits for a
 * missing offer too, then reads the newest item from a ref, because its closure still holds the
 * item of an older render.
 */
import { useLayoutEffect, useRef, useState } from 'react';
import { useDispatch } from '../../app/hub';
import { useDelayedFlag } from '../../kit';
import { choiceOf } from '../cache';
import type { FullItem } from '../records';
import { maxQuantityOf, skuOf, valuesAtStart, withValue, type Values } from './choice';

interface Chosen {
  itemId: number;
  values: Values;
  quantity: number;
  /** The last SKU that the values fully identified. */
  skuId?: number;
}
const startOf = ({ fullItemDTO: { item } }: FullItem): Chosen => ({
  itemId: item.id,
  values: valuesAtStart(item.skuAttributes ?? []),
  quantity: 1,
});

/** The shopper's SKU choice. It is reset when the item changes. */
export function useChoice(item: FullItem, selectSku?: (skuId: number) => void) {
  const dispatch = useDispatch();
  const itemId = item.fullItemDTO.item.id;
  const skus = item.fullItemDTO.skus ?? [];
  const [state, setState] = useState(() => startOf(item));
  // State left from another item is ignored while rendering, so its values never show for the new
  // item. The next setState spreads chosen and so stores the new item's id.
  const chosen = state.itemId === itemId ? state : startOf(item);
  const named = skuOf(skus, chosen.values);
  // While the values name no SKU, the last identified one still supplies the offer.
  const choice = choiceOf(item, named?.id ?? chosen.skuId);
  const most = maxQuantityOf(choice.selectedSkuStock);

  const latest = useRef(item);
  useLayoutEffect(() => {
    latest.current = item;
  });
  const running = useRef<{ skuId: number; request: Promise<boolean> }>(undefined);
  const [isFetching, setFetching] = useState(false);

  /** Fetches a SKU's current price and stock for the region; resolves with whether that succeeded. */
  const fetchOffer = (skuId: number) => {
    // A second call for the same SKU shares the running request, as when the shopper confirms
    // right after choosing.
    if (running.current?.skuId === skuId) return running.current.request;
    setFetching(true);
    const request = dispatch({ type: 'item/getFullItem', payload: { itemId, skuId, isRefresh: true } }).then(
      () => true,
      () => false,
    );
    const mine = { skuId, request };
    running.current = mine;
    void request.then((succeeded) => {
      // A request for another SKU has taken over; its own handler clears the flag and reports.
      if (running.current !== mine) return;
      running.current = undefined;
      setFetching(false);
      if (succeeded) selectSku?.(skuId);
    });
    return request;
  };

  return {
    ...choice,
    values: chosen.values,
    quantity: Math.min(chosen.quantity, most),
    most,
    isSlow: useDelayedFlag(isFetching),
    choose(name: string, value: string) {
      const values = withValue(chosen.values, name, value);
      const sku = skuOf(skus, values);
      setState({ ...chosen, values, skuId: sku?.id ?? chosen.skuId });
      if (!sku) return;
      if (choiceOf(item, sku.id).isKnown) selectSku?.(sku.id);
      else void fetchOffer(sku.id);
    },
    // Stored uncapped and limited when read: 5 shows as 3 while 3 are in stock, and as 5 again
    // when enough are.
    setQuantity: (quantity: number) => setState({ ...chosen, quantity }),
    /** The choice with the server's current price and stock, or undefined if the request fails. */
    async confirmed() {
      const { selectedSku } = choice;
      if (selectedSku && !choice.isKnown && !(await fetchOffer(selectedSku.id))) return undefined;
      const now = choiceOf(latest.current, selectedSku?.id);
      if (selectedSku && !now.isKnown) return undefined;
      return { ...now, quantity: Math.min(chosen.quantity, maxQuantityOf(now.selectedSkuStock)) };
    },
  };
}
