import type { View } from 'react-native';

export type FocusTarget = unknown;

export const focusedElement = (): FocusTarget => globalThis.document?.activeElement;

export const returnFocus = (target: FocusTarget) => {
  if (target instanceof HTMLElement && target.isConnected) target.focus({ preventScroll: true });
};

/** Unless a field inside has already taken the focus. In a menu the first item takes it. */
export const moveFocusInto = (view: View | null) => {
  const element = view as unknown as HTMLElement | null;
  if (!element || element.contains(document.activeElement)) return;
  const target = element.querySelector<HTMLElement>('[role=menuitem]') ?? element;
  target.focus({ preventScroll: true });
};

/** For what lies under an open dialog: neither the finger, nor Tab, nor a screen reader gets there. */
export const coveredProps = (covered: boolean) => ({ inert: covered }) as object;
