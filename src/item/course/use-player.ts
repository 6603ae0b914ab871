import { isWeb, useAppDownloadRef, useNavigation, useShop } from '../../app/hub';
import { Modal, Toast } from '../../kit';
import type { FullItem } from '../records';
import type { Lesson } from './records';

/** The ways into a course's lessons. Browsers play only its sound, and offer the app for the rest. */
export function usePlayer(item: FullItem) {
  const { navigate } = useNavigation();
  const download = useAppDownloadRef();
  const { id: itemId, extra } = item.fullItemDTO.item;
  const lessons = useShop((state) => state.item.courses[itemId]?.lessonTemp.total ?? 0);
  const offerApp = () =>
    Modal.alert('', '视频仅支持App播放，是否打开Norvel书店网上商城App？', [
      { text: '取消' },
      { text: '确定', onPress: () => download.awakeApp?.() },
    ]);

  return {
    play() {
      const isAudio = extra?.courseType === 'audio';
      if (!lessons) Toast.info('抱歉，该商品下没有章节信息，无法学习');
      else if (isWeb && !isAudio) offerApp();
      else navigate(isAudio ? 'LessonAudioPlay' : 'LessonVideoPlay', { itemId });
    },
    /** A lesson tapped in the course's contents. `notReachTime`: the course hasn't begun for this shopper. */
    openLesson(lesson: Lesson & { notReachTime?: boolean }) {
      const { id: lessonId, fileType, isFree, isPaid, notReachTime } = lesson;
      if (isWeb && fileType !== 1) offerApp();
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
