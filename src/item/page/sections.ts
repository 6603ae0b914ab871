import { useDeferredValue, useSyncExternalStore } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { getWindowHeight } from '../../kit';
import type { ListHandle } from '../../kit';
import { createWatchers } from '../../platform/watchers';

export type Block = 'item' | 'detail' | 'recommend';

/** A tapped tab stays active while the page scrolls to its section. */
const SCROLL_DURATION_MS = 750;

/**
 * Tracks the item page's scroll position: the active tab, and the blocks near enough to load. The blocks are
 * stacked, and each reports its height. Kept outside React state, so that scrolling re-renders only the tabs.
 */
export function createSections(windowHeight = getWindowHeight) {
  const heights: Partial<Record<Block, number>> = {};
  const near: Record<Block, boolean> = { item: true, detail: false, recommend: false };
  const { notify, watch } = createWatchers();
  let list: ListHandle | null = null;
  let tab: Block = 'item';
  let glide: { to: Block; timer: ReturnType<typeof setTimeout> } | undefined;

  const topOf = (block: Block) => {
    const { item = 0, detail = 0 } = heights;
    return { item: 0, detail: item, recommend: item + detail }[block];
  };

  function update() {
    if (!heights.item) return;
    const y = list?.offset() ?? 0;
    const window = windowHeight();
    // Until the details are laid out, every block would seem near.
    if (heights.detail) {
      near.detail ||= y + 2 * window > topOf('detail');
      // A smaller margin: the details above grow when they load, which pushes this block down.
      near.recommend ||= y + 1.25 * window > topOf('recommend');
    }
    const isAt = (block: Block) => !!heights[block] && y + window / 2 >= topOf(block);
    if (!glide) tab = isAt('recommend') ? 'recommend' : isAt('detail') ? 'detail' : 'item';
    notify();
  }
  const laidOut =
    (block: Block) =>
    ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
      heights[block] = layout.height;
      // Content that loads during the scroll moves its target, or makes the page long enough to reach it.
      // Keep it animated: after a jump the browser would add the distance of the running animation.
      if (glide) list?.scrollTo({ y: topOf(glide.to) });
      update();
    };

  return {
    setList(handle: ListHandle | null) {
      list = handle;
    },
    laidOut: { item: laidOut('item'), detail: laidOut('detail'), recommend: laidOut('recommend') },
    scrolled: update,
    moveTo(block: Block) {
      clearTimeout(glide?.timer);
      const timer = setTimeout(() => {
        glide = undefined;
      }, SCROLL_DURATION_MS);
      glide = { to: block, timer };
      near[block] = true;
      tab = block;
      notify();
      list?.scrollTo({ y: topOf(block) });
    },
    tab: () => tab,
    isNear: (block: Block) => near[block],
    watch,
    /** Half the scroll offset, for the parallax. */
    imageOffset: { get: () => Math.max(list?.offset() ?? 0, 0) / 2, watch },
  };
}
export type Sections = ReturnType<typeof createSections>;

export const useTab = ({ watch, tab }: Sections) => useSyncExternalStore(watch, tab, tab);
export function useIsNear({ watch, isNear }: Sections, block: Block) {
  const read = () => isNear(block);
  // Deferred, so that rendering the block doesn't interrupt scrolling.
  return useDeferredValue(useSyncExternalStore(watch, read, read));
}
