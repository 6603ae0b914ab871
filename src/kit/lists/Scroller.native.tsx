/*
 * Wraps React Native's `ScrollView` so that a `scrollTo` on the handle goes through a `Jump`. The
 * view's own scroll, drag and size events tell that `Jump` when to repeat the scroll and when to
 * give up.
 */
import { useImperativeHandle, useRef, useState } from 'react';
import { ScrollView } from 'react-native';
import { Jump } from './jump';
import { noteGlide } from './tap-guard.native';
import type { ScrollerProps } from './types';

/** A scroll view whose jumps arrive, even those that are sent along with new content. */
export function Scroller({ ref, onScroll, onScrollBeginDrag, onContentSizeChange, ...props }: ScrollerProps) {
  const scroller = useRef<ScrollView>(null);
  const [jump] = useState(() => new Jump());
  useImperativeHandle(
    ref,
    () => ({
      scrollTo(target) {
        noteGlide(scroller.current, true);
        jump.start(target, (to) => scroller.current?.scrollTo(to));
      },
    }),
    [jump],
  );
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      {...props}
      ref={scroller}
      onScroll={(event) => {
        jump.scrolled(event);
        onScroll?.(event);
      }}
      onScrollBeginDrag={(event) => {
        noteGlide(scroller.current, false);
        // The finger takes over. Without this, the next growth of the content would pull the
        // shopper back to the jump's target.
        jump.stop();
        onScrollBeginDrag?.(event);
      }}
      onContentSizeChange={(width, height) => {
        jump.grown();
        onContentSizeChange?.(width, height);
      }}
    />
  );
}
