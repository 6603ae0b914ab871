import { useCallback, useState } from 'react';
import { Part, useDispatch } from '../../app/hub';
import { Toast } from '../../kit';
import type { SearchItem } from '../list/records';

/** The handler of a card's cart button, and the SKU sheet that it opens for an item with several SKUs. */
export function useAddOn(activityId: string | number, activityCode: string | undefined) {
  const dispatch = useDispatch();
  const [sheet, setSheet] = useState<{ itemId: SearchItem['id']; visible: boolean }>();

  const addToCart = useCallback(
    async ({ id: itemId }: SearchItem) => {
      const payload = { itemId, activityId, activityCode };
      const { needsChoice } = await dispatch({ type: 'search/addOnItem', payload });
      // A slow response for another card must not replace the open sheet.
      if (needsChoice) setSheet((now) => (now?.visible ? now : { itemId, visible: true }));
    },
    [dispatch, activityId, activityCode],
  );

  const close = () => setSheet((now) => now && { ...now, visible: false });
  const skuSheet = sheet && (
    <Part
      name="ItemSkuSelector"
      {...sheet}
      type={1}
      closable
      onClose={close}
      skuConfirm={(purpose, quantity, sku) => {
        if (!sku) return Toast.info('请选择产品规格');
        const payload = { itemId: sheet.itemId, sku, quantity, activityId, activityCode };
        if (purpose === 1) void dispatch({ type: 'search/addOnSku', payload });
        return close();
      }}
    />
  );
  return { addToCart, skuSheet };
}
