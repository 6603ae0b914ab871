import type { ReactNode } from 'react';

/** A scroll offset that can be observed without re-rendering. */
export interface ScrollOffset {
  get(): number;
  /** Returns an unsubscribe function. */
  watch(watcher: () => void): () => void;
}

export interface ParallaxProps {
  offset: ScrollOffset;
  /** Beyond this offset the content is out of sight and stops moving. */
  max: number;
  children: ReactNode;
}
