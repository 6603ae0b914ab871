import { useLoad, useOnReturn } from '../../app/hub';
import { splitPlayInfo } from '../player/play-list';
import { getLessonPlayInfo } from '../services';
import { useCanRefresh } from './use-can-refresh';

/** A course's play record for a screen that plays nothing; loaded again on the way back to it. */
export function usePlayInfo(itemId: string) {
  const { data, ...pending } = useLoad(
    () => getLessonPlayInfo(itemId).then((info) => (info ? splitPlayInfo(info) : undefined)),
    { key: itemId },
  );
  const canRefresh = useCanRefresh();
  useOnReturn(() => void (canRefresh && pending.retry()));
  return { course: data?.course, lessons: data?.lessons ?? [], pending };
}
