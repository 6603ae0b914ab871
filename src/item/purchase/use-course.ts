import { useDispatch, useIsFocusedRef, useOneAtATime } from '../../app/hub';
import { useDialogs } from '../../kit';
import { usePlayer } from '../course/use-player';
import type { FullItem, Sku } from '../records';
import type { usePurchase } from './use-purchase';

/** A course is bought once; a free one is joined. */
export function useCourse(item: FullItem, { addToCart }: Pick<ReturnType<typeof usePurchase>, 'addToCart'>) {
  const dispatch = useDispatch();
  const { play, openLesson } = usePlayer(item);
  const { id: itemId } = item.fullItemDTO.item;
  const { oneAtATime } = useOneAtATime();
  const stillFocused = useIsFocusedRef();
  const { alert } = useDialogs();

  return {
    play,
    openLesson,
    joinAndPlay: oneAtATime(async () => {
      if ((await dispatch({ type: 'item/freeLessonCreate', payload: { itemId } })) && stillFocused.current)
        play();
    }),
    addCourse: oneAtATime(async (sku: Sku | undefined) => {
      const { inCart, isPaid } = await dispatch({ type: 'item/getFullItemStatus', payload: { itemId } });
      if (inCart || isPaid) {
        const text = inCart ? '该商品已经在购物车中，去付款' : '已购买此商品，马上开始学习吧';
        const reload = () => void dispatch({ type: 'item/getFullItem', payload: { itemId } });
        alert('', text, [{ text: '确定', onPress: reload }]);
      } else if (await addToCart(sku, 1)) {
        dispatch({ type: 'item/updateItem', payload: { itemId, fields: { inCart: true } } });
      }
    }),
  };
}
