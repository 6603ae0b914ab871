import type { ReactNode } from 'react';

export const CARD_WIDTH = 288;
/** The gap between two cards. */
export const CARD_OFFSET = 12;
export const CARD_STEP = CARD_WIDTH + CARD_OFFSET;
export const GLIDE_MS = 260;
/** A longer move skips all but this many cards. As many are drawn on each side of the one in view. */
export const GLIDE_CARDS = 2;
/** A finger that has moved less is still tapping. */
export const DRAG_SLOP_PX = 8;

const FLICK_MS = 250;
const FLICK_PX = 20;

export interface Row {
  /** The card in view, and the first and last that a swipe can reach. */
  index: number;
  first: number;
  last: number;
  /** `CARD_STEP` on this screen. */
  step: number;
}

export interface CardTrackProps {
  row: Row;
  /** After every swipe, also one that falls back to the same card. */
  onChange(index: number): void;
  /** Card n stands n steps from the left. */
  children: ReactNode;
}

/** How far the row follows a finger that has moved by `dx`: beyond its ends, less and less. */
export function dampened({ index, first, last, step }: Row, dx: number) {
  const isBeyond = dx > 0 ? index <= first : index >= last;
  return isBeyond ? dx / (Math.abs(dx) / step + 1) : dx;
}

export function swipeTarget({ index, first, last, step }: Row, dx: number, durationMs: number) {
  const turns = (durationMs < FLICK_MS && Math.abs(dx) > FLICK_PX) || Math.abs(dx) > step / 2;
  return turns ? Math.min(Math.max(index - Math.sign(dx), first), last) : index;
}

/** Where the glide to the card in view begins, for a row that stands at `x`. */
export function glideStart({ index, step }: Pick<Row, 'index' | 'step'>, x: number) {
  return Math.min(Math.max(x, -(index + GLIDE_CARDS) * step), -(index - GLIDE_CARDS) * step);
}
