import type { ReactNode } from 'react';
import { msSinceTap } from '../basics/tap';
import { createWatchers } from '../../platform/watchers';
import { focusedElement } from './focus';
import type { FocusTarget } from './focus';
import { isShielded, setShield } from './shield';

/** How long a closing layer stays mounted for its exit animation. */
export const EXIT_DURATION_MS = 200;

export interface LayerRecord {
  id: number;
  content: ReactNode;
  leaving: boolean;
  /** The element that had the focus before, and gets it back on close. */
  opener: FocusTarget;
  timer?: ReturnType<typeof setTimeout>;
}

/** The second tap of a double tap comes within this time. */
const DOUBLE_TAP_MS = 400;
/** A tap that had to wait while a slow phone was drawing is handled within this time afterwards. */
const WAITING_TAP_MS = 100;

let shieldTimer: ReturnType<typeof setTimeout> | undefined;

/**
 * Ignores taps for a moment. Called whenever something opens or closes over the page, so that the second tap
 * of a double tap doesn't hit what the first one has brought under the finger. Also for what the phone opens, another app
 * or the album: it comes a moment later, and would open twice.
 */
export function shieldTaps(duration = DOUBLE_TAP_MS) {
  clearTimeout(shieldTimer);
  shieldTimer = setTimeout(setShield, duration, false);
  setShield(true);
}

/** For what changes where it was tapped: the second tap of a double tap must not press what has come there. */
export function shieldSecondTap() {
  if (msSinceTap() < DOUBLE_TAP_MS) shieldTaps();
  else if (!isShielded()) shieldTaps(WAITING_TAP_MS);
}

let layers: readonly LayerRecord[] = [];
let lastId = 0;
const { notify, watch } = createWatchers();

const change = (next: readonly LayerRecord[]) => {
  layers = next;
  notify();
};

export const currentLayers = () => layers;
/** Whether a sheet or dialog is open. */
export const isCovered = () => layers.some(({ leaving }) => !leaving);
export const watchLayers = watch;

export const newLayerId = () => ++lastId;

/** Opens the layer on top of all others, or updates the content of an open one in place. */
export function putLayer(id: number, content: ReactNode) {
  const known = layers.find((layer) => layer.id === id);
  clearTimeout(known?.timer);
  if (!known || known.leaving) shieldTaps();
  if (!known) change([...layers, { id, content, leaving: false, opener: focusedElement() }]);
  else change(layers.map((layer) => (layer === known ? { ...known, content, leaving: false } : layer)));
}

export function removeLayer(id: number) {
  const layer = layers.find((known) => known.id === id);
  if (!layer) return;
  if (!layer.leaving) shieldTaps();
  change(layers.filter((known) => known !== layer));
}

/** Plays the layer's exit animation with its last content, then removes it. */
export function closeLayer(id: number) {
  if (!layers.some((layer) => layer.id === id && !layer.leaving)) return;
  shieldTaps();
  const timer = setTimeout(removeLayer, EXIT_DURATION_MS, id);
  change(layers.map((layer) => (layer.id === id ? { ...layer, leaving: true, timer } : layer)));
}
