/*
 * Chooses between a loaded record and the loading or failure display, so that `children` can rely
 * on having a record.
 */
import type { ReactNode } from 'react';
import { Pending } from '../../app/hub';
import type { LoadFailureProps } from '../../app/loading/Pending';
import { isPaidAlready } from '../refusals';
import type { usePaymentLoad } from './use-payment-load';

interface LoadedProps<Answer> extends Pick<LoadFailureProps, 'action'> {
  paymentLoad: ReturnType<typeof usePaymentLoad<Answer>>;
  loadingText?: string;
  children(record: Answer): ReactNode;
}

/** Draws a visit's record once it is there. */
export function Loaded<Answer>({
  paymentLoad: { record, ...load },
  loadingText,
  action,
  children,
}: LoadedProps<Answer>) {
  // A record wins over the load's state, so a failure that comes with a record isn't drawn here.
  if (record) return children(record);
  return <Pending {...load} text={loadingText} action={action} isFinal={isPaidAlready(load.failure)} />;
}
