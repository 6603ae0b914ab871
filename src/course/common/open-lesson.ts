import { isWeb, navigate } from '../../app/hub';
import { offerVideoInApp } from '../messages';

/** Without `lessonId`, the player resumes the last played lesson. */
export function openLesson(type: string, itemId: number, lessonId?: number) {
  if (type === 'audio') navigate('LessonAudioPlay', { itemId, lessonId });
  else if (isWeb) offerVideoInApp();
  else navigate('LessonVideoPlay', { itemId, lessonId });
}
