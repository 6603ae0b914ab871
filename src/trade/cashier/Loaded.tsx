import type { ReactNode } from 'react';
import { ActivityIndicator } from '../../kit';
import { LoadFailure } from '../LoadFailure';
import type { useVisitRecord } from './use-visit';

interface LoadedProps<Answer> {
  visit: ReturnType<typeof useVisitRecord<Answer>>;
  loadingText?: string;
  children(record: Answer): ReactNode;
}

/** Draws a visit's record once it is there. */
export function Loaded<Answer>({
  visit: { record, loading, failure, retry },
  loadingText,
  children,
}: LoadedProps<Answer>) {
  if (record) return children(record);
  return loading ? (
    <ActivityIndicator toast text={loadingText} />
  ) : (
    <LoadFailure failure={failure} retry={retry} />
  );
}
