import { useState } from 'react';
import { useDispatch } from '../../app/hub';
import type { FullItem } from '../records';

/** Adds an item to the favourites, or removes it. */
export function useCollect(item: FullItem) {
  const dispatch = useDispatch();
  const [isBusy, setBusy] = useState(false);
  const { checkIfCollect } = item;
  const { id, name, mainImage, shopId } = item.fullItemDTO.item;
  const favourite = { itemId: id, itemImageUrl: mainImage, itemName: name, shopId };
  const toggle = async () => {
    setBusy(true);
    await (
      checkIfCollect
        ? dispatch({ type: 'item/deleteCollect', payload: { itemId: id } })
        : dispatch({ type: 'item/addCollect', payload: { favoriteItemDTO: favourite } })
    ).catch(() => {});
    setBusy(false);
  };
  return { isBusy, toggle };
}
