import { createContext, use, useLayoutEffect, useState } from 'react';
import type { ReactNode } from 'react';
import { useIsFocused, useShell } from '../shell';
import { closeLayer, newLayerId, putLayer, removeLayer } from './layers';

/** Whether the surrounding layer is playing its exit animation. */
export const LeavingContext = createContext(false);

interface LayerProps {
  visible: boolean;
  children: ReactNode;
}

/**
 * A portal: renders its children above the whole page. They keep the contexts of the screen that renders the
 * `Layer`, unmount with it, and are away while another screen covers it.
 */
export function Layer({ visible, children }: LayerProps) {
  const [id] = useState(newLayerId);
  const { screenContexts } = useShell();
  const isFocused = useIsFocused();
  let content = children;
  for (const context of screenContexts) {
    const Provider = context;
    content = <Provider value={use(context)}>{content}</Provider>;
  }
  useLayoutEffect(() => {
    if (!visible) closeLayer(id);
    else if (isFocused) putLayer(id, content);
    else removeLayer(id);
  });
  useLayoutEffect(() => () => removeLayer(id), [id]);
  return null;
}
