import type { ReactNode } from 'react';

export const CARD_WIDTH = 288;
/** The gap between two cards. */
export const CARD_OFFSET = 12;
export const CARD_STEP = CARD_WIDTH + CARD_OFFSET;
export const GLIDE_MS = 260;
/**
 * A glide animates over at most this many cards. The same number is rendered on each side of the current
 * card.
 */
export const GLIDE_CARDS = 2;
/** Shorter movements count as taps. */
export const DRAG_SLOP_PX = 8;

const FLICK_MS = 250;
const FLICK_PX = 20;

export interface Row {
  /** The card in view, and the first and last that a swipe can reach. */
  index: number;
  first: number;
  last: number;
  /** `CARD_STEP` scaled to this screen. */
  step: number;
}

export interface CardTrackProps {
  row: Row;
  /** Called after every swipe, even one that snaps back to the same card. */
  onChange(index: number): void;
  /** Card n is positioned n steps from the left. */
  children: ReactNode;
}

/** The row's offset for a drag of `dx`, with increasing resistance past either end. */
export function dampened({ index, first, last, step }: Row, dx: number) {
  const isBeyond = dx > 0 ? index <= first : index >= last;
  return isBeyond ? dx / (Math.abs(dx) / step + 1) : dx;
}

export function swipeTarget({ index, first, last, step }: Row, dx: number, durationMs: number) {
  const turns = (durationMs < FLICK_MS && Math.abs(dx) > FLICK_PX) || Math.abs(dx) > step / 2;
  return turns ? Math.min(Math.max(index - Math.sign(dx), first), last) : index;
}

/** The start offset of the glide to the current card, when the row is at `x`. */
export function glideStart({ index, step }: Pick<Row, 'index' | 'step'>, x: number) {
  return Math.min(Math.max(x, -(index + GLIDE_CARDS) * step), -(index - GLIDE_CARDS) * step);
}
