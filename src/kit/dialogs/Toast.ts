import type { ReactNode } from 'react';
import { createWatchers } from '../../platform/watchers';

export type ToastKind = 'info' | 'success' | 'fail' | 'offline' | 'loading';
interface ToastRecord {
  kind: ToastKind;
  text: ReactNode;
  /** Blocks touches on the page while the toast shows. */
  mask: boolean;
}
interface Shown {
  /** The text toast: only its timer removes it. */
  plain?: string;
  /** The toast with an icon, which `hide` removes. */
  rich?: ToastRecord;
}

let shown: Shown = {};
const { notify, watch } = createWatchers();
const change = (next: Shown) => {
  shown = next;
  notify();
};
export const shownToasts = () => shown;
export const watchToasts = watch;

const DEFAULT_DURATION_S = 3;
let plainTimer: ReturnType<typeof setTimeout> | undefined;
let richTimer: ReturnType<typeof setTimeout> | undefined;
let richClosed: (() => void) | undefined;

function hide() {
  clearTimeout(richTimer);
  const closed = richClosed;
  richClosed = undefined;
  if (shown.rich) change({ plain: shown.plain });
  closed?.();
}

const rich =
  (kind: ToastKind) =>
  (text: ReactNode = '', seconds = DEFAULT_DURATION_S, onClose?: () => void, mask = true) => {
    hide();
    richClosed = onClose;
    const own: ToastRecord = { kind, text, mask };
    change({ ...shown, rich: own });
    if (seconds > 0) richTimer = setTimeout(hide, seconds * 1000);
    /** Removes this toast and no later one. Returns whether it was still there. */
    return () => {
      const isThere = shown.rich === own;
      if (isThere) hide();
      return isThere;
    };
  };

/**
 * Called when the shopper leaves a page, on which a toast may still wait for an answer. No toast blocks the next page.
 */
export function releasePage() {
  const { rich: left } = shown;
  if (left?.kind === 'loading') hide();
  else if (left?.mask) change({ ...shown, rich: { ...left, mask: false } });
}

/** Short messages above the page. A new toast replaces the previous one. */
export const Toast = {
  /** A text-only toast. A longer text stays longer. */
  info(text: string) {
    clearTimeout(plainTimer);
    change({ ...shown, plain: String(text) });
    plainTimer = setTimeout(() => change({ rich: shown.rich }), Math.max(2000, String(text).length * 120));
  },
  _info: rich('info'),
  success: rich('success'),
  fail: rich('fail'),
  offline: rich('offline'),
  /** With 0 seconds it stays until `hide`, or until the shopper leaves the page. */
  loading: rich('loading'),
  hide,
};
