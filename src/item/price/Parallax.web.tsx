import { useLayoutEffect, useRef } from 'react';
import type { ParallaxProps } from './parallax-props';

/** Moves its content down by the offset. */
export function Parallax({ offset, max, children }: ParallaxProps) {
  const layer = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const { style } = layer.current!;
    return offset.watch(() => {
      style.transform = `translate3d(0, ${Math.min(offset.get(), max)}px, 0)`;
    });
  }, [offset, max]);
  return <div ref={layer}>{children}</div>;
}
