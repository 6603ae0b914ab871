import { isWeb, navigate } from '../../app/hub';
import { offerVideoInApp } from '../messages';

/** Without a lesson the player takes the one that was left. */
export function openLesson(type: string, itemId: number, lessonId?: number) {
  if (type === 'audio') navigate('LessonAudioPlay', { itemId, lessonId });
  else if (isWeb) offerVideoInApp();
  else navigate('LessonVideoPlay', { itemId, lessonId });
}
