import { useDispatch, useEffectState } from '../../app/hub';
import type { FullItem } from '../records';

/** Adds an item to the favourites, or removes it. */
export function useCollect(item: FullItem) {
  const dispatch = useDispatch();
  const { checkIfCollect } = item;
  const { id, name, mainImage, shopId } = item.fullItemDTO.item;
  const favourite = { itemId: id, itemImageUrl: mainImage, itemName: name, shopId };
  const isBusy = useEffectState(['item/addCollect', 'item/deleteCollect'], id).loading;
  const toggle = () =>
    void (checkIfCollect
      ? dispatch({ type: 'item/deleteCollect', payload: { itemId: id } })
      : dispatch({ type: 'item/addCollect', payload: { favoriteItemDTO: favourite } }));
  return { isBusy, toggle };
}
