import { isWeb, useDispatch, useNavigation, useShop } from '../../app/hub';
import { errorMsg, offerVideoInApp } from '../../course';
import { Toast } from '../../kit';
import type { FullItem } from '../records';
import type { Lesson } from './records';

/** Opens a course's lessons. Browsers play only audio lessons, and offer the app for video. */
export function usePlayer(item: FullItem) {
  const { navigate } = useNavigation();
  const dispatch = useDispatch();
  const { id: itemId, extra } = item.fullItemDTO.item;
  const { lessons, isFloating } = useShop((state) => ({
    lessons: state.item.courses[itemId]?.lessonTemp?.total,
    isFloating:
      'lessonPlay' in state &&
      state.lessonPlay.floatAudioVisible &&
      state.lessonPlay.course?.itemId === itemId,
  }));

  return {
    play() {
      const isAudio = extra?.courseType === 'audio';
      if (lessons === 0) Toast.info('抱歉，该商品下没有章节信息，无法学习');
      else if (isWeb && !isAudio) offerVideoInApp();
      else navigate(isAudio ? 'LessonAudioPlay' : 'LessonVideoPlay', { itemId });
    },
    /** A lesson tapped in the course's contents. `notReachTime`: the course hasn't begun for this shopper. */
    openLesson(lesson: Lesson & { notReachTime?: boolean }) {
      const { id: lessonId, fileType, isFree, isPaid, notReachTime } = lesson;
      if (isWeb && fileType !== 1) return offerVideoInApp();
      if (isPaid && !isFree && notReachTime) return Toast.info(errorMsg.not_reach_time);
      if (!isFree && !isPaid) return Toast.info('该章节需要购买或加入我的学习后才能播放');
      // Start playback now: browsers may block audio that doesn't start right after a tap.
      if (isWeb && isFloating) void dispatch({ type: 'lessonPlay/setPlaying', payload: { lessonId } });
      navigate(fileType === 1 ? 'LessonAudioPlay' : 'LessonVideoPlay', {
        itemId: lesson.itemId,
        lessonId,
        reloadBack: true,
      });
    },
  };
}
