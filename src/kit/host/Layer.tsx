import { createContext, use, useLayoutEffect, useState } from 'react';
import type { ReactNode } from 'react';
import { useShell } from '../shell';
import { closeLayer, newLayerId, putLayer, removeLayer } from './layers';

/** Whether the surrounding layer is playing its exit animation. */
export const LeavingContext = createContext(false);

interface LayerProps {
  visible: boolean;
  children: ReactNode;
}

/**
 * A portal: renders its children above the whole page. They keep the contexts of the screen that renders the
 * `Layer`, and unmount with it.
 */
export function Layer({ visible, children }: LayerProps) {
  const [id] = useState(newLayerId);
  const { screenContexts } = useShell();
  let content = children;
  for (const context of screenContexts) {
    const Provider = context;
    content = <Provider value={use(context)}>{content}</Provider>;
  }
  useLayoutEffect(() => {
    if (visible) putLayer(id, content);
    else closeLayer(id);
  });
  useLayoutEffect(() => () => removeLayer(id), [id]);
  return null;
}
