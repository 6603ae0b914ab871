import { isWeb, useAppDownloadRef, useDispatch, useNavigation, useShop } from '../../app/hub';
import { Modal, Toast } from '../../kit';
import type { Lesson } from '../course/records';
import type { FullItem, Sku } from '../records';
import type { usePurchase } from './use-purchase';

const offerApp = (open: () => void) =>
  Modal.alert('', '视频仅支持App播放，是否打开Norvel书店网上商城App？', [
    { text: '取消' },
    { text: '确定', onPress: open },
  ]);

/** A course is bought once and then played; in browsers only its sound. */
export function useCourse(item: FullItem, { addToCart }: Pick<ReturnType<typeof usePurchase>, 'addToCart'>) {
  const dispatch = useDispatch();
  const { navigate } = useNavigation();
  const download = useAppDownloadRef();
  const openApp = () => offerApp(() => download.awakeApp?.());
  const { id: itemId, extra } = item.fullItemDTO.item;
  const lessons = useShop((state) => state.item.courses[itemId]?.lessonTemp.total ?? 0);

  const play = () => {
    const isAudio = extra?.courseType === 'audio';
    if (!lessons) Toast.info('抱歉，该商品下没有章节信息，无法学习');
    else if (isWeb && !isAudio) openApp();
    else navigate(isAudio ? 'LessonAudioPlay' : 'LessonVideoPlay', { itemId });
  };

  return {
    play,
    /** A free course joins the shopper's own first. */
    async joinAndPlay() {
      if (await dispatch({ type: 'item/freeLessonCreate', payload: { itemId } }).catch(() => false)) play();
    },
    async addCourse(sku: Sku | undefined) {
      const { inCart, isPaid } = await dispatch({ type: 'item/getFullItemStatus', payload: { itemId } });
      if (inCart || isPaid) {
        const text = inCart ? '该商品已经在购物车中，去付款' : '已购买此商品，马上开始学习吧';
        const reload = () => void dispatch({ type: 'item/getFullItem', payload: { itemId } });
        Modal.alert('', text, [{ text: '确定', onPress: reload }]);
      } else if (await addToCart(sku, 1)) {
        dispatch({ type: 'item/updateItem', payload: { itemId, fields: { inCart: true } } });
      }
    },
    /** A lesson tapped in the course's contents. `notReachTime`: the course hasn't begun for this shopper. */
    openLesson(lesson: Lesson & { notReachTime?: boolean }) {
      const { id: lessonId, fileType, isFree, isPaid, notReachTime } = lesson;
      if (isWeb && fileType !== 1) openApp();
      else if (isPaid && !isFree && notReachTime) Toast.info('该课程还未开始学习，请耐心等待');
      else if (isFree || isPaid)
        navigate(fileType === 1 ? 'LessonAudioPlay' : 'LessonVideoPlay', {
          itemId: lesson.itemId,
          lessonId,
          reloadBack: true,
        });
      else Toast.info('该章节需要购买或加入我的学习后才能播放');
    },
  };
}
