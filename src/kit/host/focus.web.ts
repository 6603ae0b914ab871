import type { View } from 'react-native';

export type FocusTarget = unknown;

export const focusedElement = (): FocusTarget => globalThis.document?.activeElement;

export const returnFocus = (target: FocusTarget) => {
  if (target instanceof HTMLElement && target.isConnected) target.focus({ preventScroll: true });
};

/** Focuses a dialog, or a menu's first item, unless an element inside already has the focus. */
export const moveFocusInto = (view: View | null) => {
  const element = view as unknown as HTMLElement | null;
  if (!element || element.contains(document.activeElement)) return;
  const target = element.querySelector<HTMLElement>('[role=menuitem]') ?? element;
  target.focus({ preventScroll: true });
};

/** Props that make the content under an open dialog unreachable by touch, Tab and screen readers. */
export const coveredProps = (covered: boolean) => ({ inert: covered }) as object;
