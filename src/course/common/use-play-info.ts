import { useCallback } from 'react';
import { splitPlayInfo } from '../player/play-list';
import { getLessonPlayInfo } from '../services';
import { useLoad } from './use-load';
import { useReloadOnReturn } from './use-reload-on-return';

/** A course's play record for a screen that plays nothing; loaded again on the way back to it. */
export function usePlayInfo(itemId: string) {
  const { data, ...pending } = useLoad(
    useCallback(
      () => getLessonPlayInfo(itemId).then((info) => (info ? splitPlayInfo(info) : undefined)),
      [itemId],
    ),
  );
  useReloadOnReturn(pending.retry);
  return { course: data?.course, lessons: data?.lessons ?? [], pending };
}
