import { useCallback } from 'react';
import { useReturn } from '../../app/hub';
import { useOnline } from '../../kit';
import { splitPlayInfo } from '../player/play-list';
import { getLessonPlayInfo } from '../services';
import { useLoad } from './use-load';

/** A course's play record for a screen that plays nothing; loaded again on the way back to it. */
export function usePlayInfo(itemId: string) {
  const isOnline = useOnline();
  const { data, ...pending } = useLoad(
    useCallback(
      () => getLessonPlayInfo(itemId).then((info) => (info ? splitPlayInfo(info) : undefined)),
      [itemId],
    ),
  );
  useReturn(() => void (isOnline && pending.retry()));
  return { course: data?.course, lessons: data?.lessons ?? [], pending };
}
