import { useEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { getWindowHeight } from '../../kit';
import type { ListHandle } from '../../kit/lists';
import type { Section } from './ItemHeader';

type Block = 'item' | 'detail' | 'recommend';
/** A tapped tab stays the current one while the page glides to it. */
const glideTime = 750;

/**
 * Where the shopper is on the page: which tab is theirs, and what lies so near that it should load. The blocks
 * stand one below the other, and each tells its height.
 */
export function useSections(hasRecommendations: boolean) {
  const list = useRef<ListHandle>(null);
  const heights = useRef({ item: 0, detail: 0 });
  const gliding = useRef<{ to: Block; timer: ReturnType<typeof setTimeout> }>(undefined);
  const [tab, setTab] = useState<Block>('item');
  const [near, setNear] = useState({ detail: false, recommend: false });
  useEffect(() => () => clearTimeout(gliding.current?.timer), []);

  const topOf = (block: Block) => {
    const { item, detail } = heights.current;
    return { item: 0, detail: item, recommend: item + detail }[block];
  };
  const bringNear = (block: 'detail' | 'recommend') =>
    setNear((before) => (before[block] ? before : { ...before, [block]: true }));

  const look = () => {
    if (!heights.current.item) return;
    const y = list.current?.offset() ?? 0;
    const window = getWindowHeight();
    for (const block of ['detail', 'recommend'] as const) if (y + 2 * window > topOf(block)) bringNear(block);
    if (gliding.current) return;
    const middle = y + window / 2;
    if (hasRecommendations && heights.current.detail && middle >= topOf('recommend')) setTab('recommend');
    else setTab(middle >= topOf('detail') ? 'detail' : 'item');
  };

  return {
    list,
    tab,
    near,
    scrolled: look,
    laidOut:
      (block: 'item' | 'detail') =>
      ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
        heights.current[block] = layout.height;
        // What loads on the way moves the place that the shopper wants to get to.
        if (gliding.current) list.current?.scrollTo({ y: topOf(gliding.current.to), animated: false });
        look();
      },
    moveTo(section: Section) {
      const block = section as Block;
      clearTimeout(gliding.current?.timer);
      const timer = setTimeout(() => {
        gliding.current = undefined;
      }, glideTime);
      gliding.current = { to: block, timer };
      if (block !== 'item') bringNear(block);
      setTab(block);
      list.current?.scrollTo({ y: topOf(block) });
    },
  };
}
