import type { ReactNode } from 'react';
import { createWatchers } from '../watchers';
import { focusedElement } from './focus';
import type { FocusTarget } from './focus';

/** How long a closing layer stays to move out of sight. */
export const EXIT_DURATION_MS = 200;

export interface LayerRecord {
  id: number;
  content: ReactNode;
  leaving: boolean;
  /** What had the focus before; it gets it back. */
  opener: FocusTarget;
  timer?: ReturnType<typeof setTimeout>;
}

let layers: readonly LayerRecord[] = [];
let lastId = 0;
const { tell, watch } = createWatchers();

const change = (next: readonly LayerRecord[]) => {
  layers = next;
  tell();
};

export const currentLayers = () => layers;
/** Whether a sheet or dialog lies over the screens. */
export const isCovered = () => layers.some(({ leaving }) => !leaving);
export const watchLayers = watch;

export const newLayerId = () => ++lastId;

/** Opens the layer on top of all others, or draws an open one anew where it is. */
export function putLayer(id: number, content: ReactNode) {
  const known = layers.find((layer) => layer.id === id);
  clearTimeout(known?.timer);
  if (!known) change([...layers, { id, content, leaving: false, opener: focusedElement() }]);
  else change(layers.map((layer) => (layer === known ? { ...known, content, leaving: false } : layer)));
}

export const removeLayer = (id: number) => {
  if (layers.some((layer) => layer.id === id)) change(layers.filter((layer) => layer.id !== id));
};

/** Lets the layer move out with its last content. */
export function closeLayer(id: number) {
  if (!layers.some((layer) => layer.id === id && !layer.leaving)) return;
  const timer = setTimeout(removeLayer, EXIT_DURATION_MS, id);
  change(layers.map((layer) => (layer.id === id ? { ...layer, leaving: true, timer } : layer)));
}
