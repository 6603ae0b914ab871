import type { ReactNode } from 'react';

/** A distance that follows the scrolling, without drawing anything anew. */
export interface ScrollOffset {
  get(): number;
  /** Returns the function that ends the watching. */
  watch(watcher: () => void): () => void;
}

export interface ParallaxProps {
  offset: ScrollOffset;
  /** From this offset on the content is out of sight, and stays where it is. */
  max: number;
  children: ReactNode;
}
