import { useCallback, useState } from 'react';
import { Part, useDispatch } from '../../app/hub';
import { Toast } from '../../kit';
import type { SearchItem } from '../list/records';

/** What a card's cart button does, and the sheet that it opens for an item that comes in several forms. */
export function useAddOn(activityId: string | number, activityCode: string | undefined) {
  const dispatch = useDispatch();
  const [sheet, setSheet] = useState<{ itemId: SearchItem['id']; visible: boolean }>();

  const addToCart = useCallback(
    async ({ id: itemId }: SearchItem) => {
      const payload = { itemId, activityId, activityCode };
      const { needsChoice } = await dispatch({ type: 'search/addOnItem', payload });
      // A slow answer for another card must not take over a sheet that is open.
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
