import type { ReactNode } from 'react';
import { createWatchers } from '../watchers';
import { focusedElement } from './focus';
import type { FocusTarget } from './focus';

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
  if (!known) change([...layers, { id, content, leaving: false, opener: focusedElement() }]);
  else change(layers.map((layer) => (layer === known ? { ...known, content, leaving: false } : layer)));
}

export const removeLayer = (id: number) => {
  if (layers.some((layer) => layer.id === id)) change(layers.filter((layer) => layer.id !== id));
};

/** Plays the layer's exit animation with its last content, then removes it. */
export function closeLayer(id: number) {
  if (!layers.some((layer) => layer.id === id && !layer.leaving)) return;
  const timer = setTimeout(removeLayer, EXIT_DURATION_MS, id);
  change(layers.map((layer) => (layer.id === id ? { ...layer, leaving: true, timer } : layer)));
}
