import { Lines, Sizes } from './lines';
import { scrollSender } from './scroll';
import type { ScrollEvent } from './types';

const axes = {
  vertical: {
    scroll: 'scrollTop',
    view: 'clientHeight',
    content: 'scrollHeight',
    start: 'top',
    size: 'height',
  },
  horizontal: {
    scroll: 'scrollLeft',
    view: 'clientWidth',
    content: 'scrollWidth',
    start: 'left',
    size: 'width',
  },
} as const;

/** Browsers hold the shopper's place when something above it changes its size; Safari doesn't. */
const holdsPlace = typeof CSS !== 'undefined' && !!CSS.supports?.('overflow-anchor', 'auto');

/** The apps' paged lists rest one point down. That is still the top: a header that comes late has to show. */
const TOP_PX = 1;

/** From the first line to the one after the last. */
export type Range = readonly [number, number];
/** `ahead`: when there is time, since nobody sees it yet. `late`: in this frame, since the window shows a gap. */
type Need = 'ahead' | 'now' | 'late';

/** The list's current props and callbacks. */
interface Drawn {
  rows: readonly unknown[];
  columns: number;
  lines: Lines;
  range: Range;
  /** The element that holds the lines; none without rows. */
  body: HTMLElement | null;
  keepsRows: boolean;
  endDistance: number;
  onEnd?(): void;
  onScroll?(event: ScrollEvent): void;
  onContentSizeChange?(width: number, height: number): void;
}

/** Follows a scrolling element and says which lines it needs. */
export class ListWindow {
  offset = 0;
  private readonly axis;
  private readonly drawnLines = new Map<Element, string>();
  /** Rows side by side have other heights than rows alone. */
  private readonly sizes = new Map<number, Sizes>();
  private observer?: ResizeObserver;
  private scroller!: HTMLElement;
  private content!: HTMLElement;
  private drawn!: Drawn;
  private hidden = false;
  /** The first row in view, and where its line stands in the content. */
  private first = { row: 0, key: '', start: 0 };
  /** The row to bring back into view. */
  private goal?: number;
  /** The rows for which `onEndReached` was last called. */
  private told?: readonly unknown[];

  constructor(
    horizontal: boolean,
    private readonly draw: (range: Range, need: Need) => void,
  ) {
    this.axis = axes[horizontal ? 'horizontal' : 'vertical'];
  }

  lines(keys: readonly string[], columns: number) {
    const sizes = this.sizes.get(columns) ?? new Sizes();
    this.sizes.set(columns, sizes);
    return new Lines(
      keys.filter((_key, index) => index % columns === 0),
      sizes,
    );
  }

  attach(scroller: HTMLElement, content: HTMLElement, pause: number) {
    this.scroller = scroller;
    this.content = content;
    this.observer = new ResizeObserver((entries) => this.resized(entries));
    if (this.offset) scroller[this.axis.scroll] = this.offset;
    for (const element of [scroller, content, ...this.drawnLines.keys()]) this.observer.observe(element);
    const sender = scrollSender(pause, (event) => this.drawn.onScroll?.(event));
    const scrolled = () => {
      this.updateRange(true);
      sender.moved(scroller);
    };
    scroller.addEventListener('scroll', scrolled, { passive: true });
    return () => {
      scroller.removeEventListener('scroll', scrolled);
      sender.stop();
      this.observer?.disconnect();
      this.observer = undefined;
    };
  }

  watch = (element: Element, key: string) => {
    this.drawnLines.set(element, key);
    this.observer?.observe(element);
    return () => {
      this.drawnLines.delete(element);
      this.observer?.unobserve(element);
    };
  };

  /** After each drawing, before it is painted. */
  settle(drawn: Drawn) {
    const before = this.drawn as Drawn | undefined;
    this.drawn = drawn;
    if (!this.scroller[this.axis.view]) return;
    // In another number of columns the list goes on with the row that was the first in view.
    if (before && before.columns !== drawn.columns && this.offset) this.goal = this.first.row;
    if (before?.lines === drawn.lines && this.goal === undefined) return;
    for (const [element, key] of this.drawnLines)
      drawn.lines.measure(key, element.getBoundingClientRect()[this.axis.size]);
    if (this.goal === undefined) this.holdPlace();
    else {
      const line = Math.floor(this.goal / drawn.columns);
      const start = this.whereIs(drawn.lines.keys[line]);
      if (start === undefined) return this.draw([Math.max(0, line - 2), line + 8], 'now');
      this.scroller[this.axis.scroll] = start;
    }
    // Lines that are drawn now may push the row away again: it is brought back after that.
    if (!this.updateRange(false)) this.goal = undefined;
  }

  private resized(entries: readonly ResizeObserverEntry[]) {
    const { scroller, axis } = this;
    const { lines, onContentSizeChange } = this.drawn;
    const wasHidden = this.hidden;
    // A screen below another one has no size. It keeps its lines, and its scroll position is restored from here.
    this.hidden = !scroller[axis.view];
    if (this.hidden) return;
    if (wasHidden) scroller[axis.scroll] = this.offset;
    for (const { target, contentRect } of entries) {
      const key = this.drawnLines.get(target);
      if (key !== undefined) lines.measure(key, contentRect[axis.size]);
      if (target === this.content) onContentSizeChange?.(contentRect.width, contentRect.height);
    }
    this.holdPlace();
    this.updateRange(false);
  }

  /** Where a drawn line starts, from the start of the content. */
  private whereIs(key: string | undefined) {
    for (const [element, name] of this.drawnLines)
      if (name === key)
        return (
          element.getBoundingClientRect()[this.axis.start] -
          this.content.getBoundingClientRect()[this.axis.start]
        );
    return undefined;
  }

  private holdPlace() {
    if (holdsPlace || this.offset <= TOP_PX) return;
    const start = this.whereIs(this.first.key);
    const shift = start === undefined ? 0 : start - this.first.start;
    // Even scrolling by 0 would stop a running smooth scroll.
    if (shift) this.scroller[this.axis.scroll] += shift;
  }

  /** Draws the lines near the window; returns whether the range has changed. */
  private updateRange(isScrolling: boolean) {
    const { scroller, axis } = this;
    const view = scroller[axis.view];
    if (!view) return false;
    this.offset = scroller[axis.scroll];
    scroller.style.overflowAnchor = this.offset > TOP_PX ? '' : 'none';
    const drew = this.drawNear(view, isScrolling);
    const { rows, endDistance, onEnd } = this.drawn;
    if (scroller[axis.content] - this.offset - view > endDistance) this.told = undefined;
    else if (rows.length && this.told !== rows) {
      this.told = rows;
      onEnd?.();
    }
    return drew;
  }

  private drawNear(view: number, isScrolling: boolean) {
    const { lines, columns, range, body } = this.drawn;
    if (!body) return false;
    const from =
      this.scroller.getBoundingClientRect()[this.axis.start] - body.getBoundingClientRect()[this.axis.start];
    const [first, last] = lines.between(from, from + view);
    const near = lines.between(from - view / 2, from + view * 1.5);
    const need = near[0] < range[0] || near[1] > range[1];
    const gap = first < range[0] || last > range[1];
    if (need) {
      // A list that has just been laid out fills its window first; what lies below it comes after the painting.
      const below = gap && !isScrolling ? 0 : view;
      const [start, end] = lines.between(from - view, from + view + below);
      const kept = this.drawn.keepsRows ? range : [start, end];
      const unseen = !gap && this.goal === undefined;
      this.draw(
        [Math.min(start, kept[0]!), Math.max(end, kept[1]!)],
        unseen ? 'ahead' : isScrolling ? 'late' : 'now',
      );
    }
    const key = lines.keys[first]!;
    this.first = { row: first * columns, key, start: holdsPlace ? 0 : (this.whereIs(key) ?? 0) };
    return need;
  }
}
