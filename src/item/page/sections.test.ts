/*
 * Tests the section tracking without rendering: page() builds a fake list with a window of 800 and
 * reports block heights as layout events. Each test then scrolls or taps and checks the active
 * tab, the nearness flags or the picture offset.
 */
import { expect, it, vi } from 'vitest';
import type { LayoutChangeEvent } from 'react-native';
import { createSections, type Block } from './sections';

const window = 800;
const high = (height: number) => ({ nativeEvent: { layout: { height } } }) as LayoutChangeEvent;

function page(heights: Partial<Record<Block, number>>) {
  const sections = createSections(() => window);
  let y = 0;
  const laidOut: Partial<Record<Block, number>> = {};
  // The sum starts at minus the window height, giving the furthest offset a real list could reach.
  const lastOffset = () => Object.values(laidOut).reduce((sum, height) => sum + height, -window);
  const scrollTo = (target: { y?: number }) => (y = Math.min(target.y ?? 0, lastOffset()));
  sections.setList({ offset: () => y, scrollTo });
  const layOut = (block: Block, height: number) => {
    // Recorded before the event is sent, since the event may call scrollTo, which reads the new
    // page length.
    laidOut[block] = height;
    sections.laidOut[block](high(height));
  };
  for (const [block, height] of Object.entries(heights)) layOut(block as Block, height);
  // Sets the offset directly, without the limit that scrollTo applies.
  const scroll = (to: number) => {
    y = to;
    sections.scrolled();
    return [sections.tab(), sections.isNear('detail'), sections.isNear('recommend')];
  };
  return { sections, scroll, layOut, at: () => y };
}

// Details start at 2400 and recommendations at 4000. At 960 the details are near, as 960 + 1600
// passes 2400, but the tab waits until the offset plus 400 reaches 2400.
it('the tab follows the scrolling; what comes near stays near', () => {
  const { scroll } = page({ item: 3 * window, detail: 2 * window, recommend: window });
  expect(scroll(0)).toEqual(['item', false, false]);
  expect(scroll(1.2 * window)).toEqual(['item', true, false]);
  expect(scroll(2.6 * window)).toEqual(['detail', true, false]);
  expect(scroll(4.6 * window)).toEqual(['recommend', true, true]);
  expect(scroll(0)).toEqual(['item', true, true]);
});

it.each([
  [300, 150],
  [-40, 0],
])('scrolled to %i, the pictures lag by %i', (y, offset) => {
  // The item needs a height, because without one update returns before it notifies the watcher.
  const { scroll, sections } = page({ item: window });
  let seen: number | undefined;
  sections.imageOffset.watch(() => (seen = sections.imageOffset.get()));
  scroll(y);
  expect(seen).toBe(offset);
});

it('nothing is near while only the top of the page is drawn', () => {
  expect(page({ item: window / 2 }).scroll(0)).toEqual(['item', false, false]);
});

it('a page without recommendations ends in its details', () => {
  expect(page({ item: window, detail: window }).scroll(5 * window)[0]).toBe('detail');
});

// Recommendations start at 4900, but the page first ends at 5220 - 800 = 4420. Their growth to
// 2000 makes 4900 reachable, and the details' growth to 2500 moves the target to 6500. The tab
// holds until the timer has run.
it('a tapped tab leads to its block, also when what loads on the way moves it or makes room for it', () => {
  vi.useFakeTimers();
  const { sections, scroll, layOut, at } = page({ item: 4000, detail: 900, recommend: 320 });
  sections.moveTo('recommend');
  expect([at(), sections.tab()]).toEqual([4420, 'recommend']);
  layOut('recommend', 2000);
  expect(at()).toBe(4900);
  layOut('detail', 2500);
  expect([at(), scroll(at() - 3000)[0]]).toEqual([6500, 'recommend']);
  vi.runAllTimers();
  expect(scroll(0)[0]).toBe('item');
  vi.useRealTimers();
});
