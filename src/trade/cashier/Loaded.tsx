import type { ComponentProps, ReactNode } from 'react';
import { ActivityIndicator, createStyles } from '../../kit';
import { LoadFailure } from '../LoadFailure';
import type { useVisitRecord } from './use-visit';

interface LoadedProps<Answer> extends Pick<ComponentProps<typeof LoadFailure>, 'wayOn'> {
  visit: ReturnType<typeof useVisitRecord<Answer>>;
  /** In a toast; without it, a bare spinner shows. */
  loadingText?: string;
  children(record: Answer): ReactNode;
}

/** Draws a visit's record once it is there. */
export function Loaded<Answer>({
  visit: { record, loading, failure, retry },
  loadingText,
  wayOn,
  children,
}: LoadedProps<Answer>) {
  if (record) return children(record);
  if (!loading) return <LoadFailure {...{ failure, retry, wayOn }} />;
  return loadingText ? (
    <ActivityIndicator toast text={loadingText} />
  ) : (
    <ActivityIndicator style={styles.spinner} />
  );
}

const styles = createStyles({ spinner: { paddingTop: 104 } });
