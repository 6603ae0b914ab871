import { useState } from 'react';
import type { Coupon } from '../coupons/records';

/** A promotion of a cart line, or a coupon with its applicability to an order. */
export interface PickerEntry extends Coupon {
  id?: number;
  /** The id of the user's own copy of the coupon. */
  benefitId?: number;
  canNotUse?: boolean;
  errorMsg?: string;
  displayName?: string;
  desc?: string;
  tag?: string;
}

export const NONE = -1;
export type Choice = readonly [promotionId: number, benefitId: number];

export const choiceOf = ({ id, activity, benefitId }: PickerEntry): Choice => [
  id ?? activity?.id ?? NONE,
  benefitId ?? NONE,
];

export const isChosen = (entry: PickerEntry, [promotionId, benefitId]: Choice) =>
  (entry.id === promotionId || entry.activity?.id === promotionId) && (entry.benefitId ?? NONE) === benefitId;

/** The unconfirmed selection. Resets to the applied choice when that changes or the picker opens. */
export function usePendingChoice(applied: Choice, isOpen = true) {
  const basis = applied.join();
  const [state, setState] = useState({ basis, isOpen, choice: applied });
  if (state.basis !== basis || state.isOpen !== isOpen) {
    // Keep the selection during the closing animation.
    setState({ basis, isOpen, choice: isOpen ? applied : state.choice });
  }
  const toggle = (entry: PickerEntry) =>
    setState({ ...state, choice: isChosen(entry, state.choice) ? [NONE, NONE] : choiceOf(entry) });
  return [state.choice, toggle] as const;
}
