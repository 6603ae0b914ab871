import { useLoad, useOnReturn } from '../../app/hub';
import { splitPlayInfo } from '../player/play-list';
import { getLessonPlayInfo } from '../services';
import { useCanRefresh } from './use-can-refresh';

/** Loads a course's play record for a screen without a player, and reloads it when the user returns. */
export function usePlayInfo(itemId: string) {
  const { data, ...pending } = useLoad(
    () => getLessonPlayInfo(itemId).then((info) => (info ? splitPlayInfo(info) : undefined)),
    { key: itemId },
  );
  const canRefresh = useCanRefresh();
  useOnReturn(() => void (canRefresh && pending.retry()));
  return { course: data?.course, lessons: data?.lessons ?? [], pending };
}
