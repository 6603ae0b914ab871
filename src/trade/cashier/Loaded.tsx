import type { ReactNode } from 'react';
import { Pending } from '../../app/hub';
import type { LoadFailureProps } from '../../app/loading/Pending';
import { isPaidAlready } from '../refusals';
import type { useVisitRecord } from './use-visit';

interface LoadedProps<Answer> extends Pick<LoadFailureProps, 'wayOn'> {
  visit: ReturnType<typeof useVisitRecord<Answer>>;
  loadingText?: string;
  children(record: Answer): ReactNode;
}

/** Draws a visit's record once it is there. */
export function Loaded<Answer>({
  visit: { record, ...load },
  loadingText,
  wayOn,
  children,
}: LoadedProps<Answer>) {
  if (record) return children(record);
  return <Pending {...load} text={loadingText} wayOn={wayOn} isFinal={isPaidAlready(load.failure)} />;
}
