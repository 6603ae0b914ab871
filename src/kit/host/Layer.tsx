import { createContext, use, useLayoutEffect, useState } from 'react';
import type { ReactNode } from 'react';
import { useShell } from '../shell';
import { closeLayer, newLayerId, putLayer, removeLayer } from './layers';

/** Whether the layer around this component is moving out. */
export const LeavingContext = createContext(false);

interface LayerProps {
  visible: boolean;
  children: ReactNode;
}

/**
 * Draws its children above the whole page, though they belong to the screen that opens them: they find that
 * screen's contexts there, and go when it goes.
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
