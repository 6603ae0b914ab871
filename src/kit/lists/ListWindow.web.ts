import { Lines, Sizes } from './lines';
import { scrollElementTo, scrollSender } from './scroll';
import type { ScrollEvent, ScrollTarget } from './types';

const axes = {
  vertical: {
    scroll: 'scrollTop',
    view: 'clientHeight',
    start: 'top',
    end: 'bottom',
    size: 'height',
  },
  horizontal: {
    scroll: 'scrollLeft',
    view: 'clientWidth',
    start: 'left',
    end: 'right',
    size: 'width',
  },
} as const;

/**
 * Scroll anchoring: the browser keeps the visible content in place when something above it resizes. Safari lacks it.
 */
const hasScrollAnchoring = typeof CSS !== 'undefined' && !!CSS.supports?.('overflow-anchor', 'auto');

/** In the apps, paged lists rest at offset 1. That must still count as the top, so that a late header is shown. */
const TOP_PX = 1;

/** Line indexes; the end is exclusive. */
export type Range = readonly [number, number];
/** How urgent a render is. `ahead`: off screen, so it can wait. `late`: a gap is visible, so render in this frame. */
type Urgency = 'ahead' | 'now' | 'late';

/** The list's current props and callbacks. */
interface Drawn {
  rows: readonly unknown[];
  columns: number;
  lines: Lines;
  range: Range;
  /** The element that contains the lines; null when there are no rows. */
  body: HTMLElement | null;
  keepsRows: boolean;
  endDistance: number;
  onEnd?(): void;
  onScroll?(event: ScrollEvent): void;
  onContentSizeChange?(width: number, height: number): void;
}

/** Watches a scrolling element and decides which lines to render. */
export class ListWindow {
  offset = 0;
  private readonly axis;
  private readonly drawnLines = new Map<Element, string>();
  /** Sizes are kept per column count, since it changes the rows' heights. */
  private readonly sizes = new Map<number, Sizes>();
  private observer?: ResizeObserver;
  private scroller!: HTMLElement;
  private content!: HTMLElement;
  private drawn!: Drawn;
  private hidden = false;
  /** The first visible row, and its line's offset in the content. */
  private first = { row: 0, key: '', start: 0 };
  /** The row to scroll back into view. */
  private goal?: number;
  /** Where to jump once the lines that haven't been drawn take up their space. */
  private target?: ScrollTarget;
  /** The rows for which `onEnd` was last called. */
  private endReachedRows?: readonly unknown[];

  constructor(
    horizontal: boolean,
    private readonly draw: (range: Range, urgency: Urgency) => void,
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

  /** An inner list's `scroller` is that of the outer one. */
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

  scrollTo(target: ScrollTarget) {
    scrollElementTo(this.scroller, target);
    const { x = 0, y = 0, animated } = target;
    if (animated !== false || this.scroller[this.axis.scroll] + 1 >= Math.max(x, y)) return;
    this.target = target;
    this.draw([...this.drawn.range], 'now');
  }

  /** Called after each render, before the paint. */
  settle(drawn: Drawn) {
    const before = this.drawn as Drawn | undefined;
    this.drawn = drawn;
    if (!this.scroller[this.axis.view]) return;
    if (this.target) {
      scrollElementTo(this.scroller, this.target);
      this.target = undefined;
      this.updateRange(false);
    }
    // When the column count changes, keep the first visible row in view.
    if (before && before.columns !== drawn.columns && this.distanceTo(drawn.body) < 0)
      this.goal = this.first.row;
    if (before?.lines === drawn.lines && this.goal === undefined) return;
    for (const [element, key] of this.drawnLines)
      drawn.lines.measure(key, element.getBoundingClientRect()[this.axis.size]);
    if (this.goal === undefined) this.anchorScroll();
    else {
      const line = Math.floor(this.goal / drawn.columns);
      const start = this.whereIs(drawn.lines.keys[line]);
      if (start === undefined) return this.draw([Math.max(0, line - 2), line + 8], 'now');
      // An inner list may start anywhere in the page.
      this.scroller[this.axis.scroll] += start + this.distanceTo(this.content);
    }
    // Newly rendered lines may shift the row again, so the goal is kept until the range is stable.
    if (!this.updateRange(false)) this.goal = undefined;
  }

  private resized(entries: readonly ResizeObserverEntry[]) {
    const { scroller, axis } = this;
    const { lines, onContentSizeChange } = this.drawn;
    const wasHidden = this.hidden;
    // A covered screen has no size. Keep its lines, and restore its scroll position when it is shown again.
    this.hidden = !scroller[axis.view];
    if (this.hidden) return;
    if (wasHidden) scroller[axis.scroll] = this.offset;
    for (const { target, contentRect } of entries) {
      const key = this.drawnLines.get(target);
      if (key !== undefined) lines.measure(key, contentRect[axis.size]);
      if (target === this.content) onContentSizeChange?.(contentRect.width, contentRect.height);
    }
    this.anchorScroll();
    this.updateRange(false);
  }

  /** How far an element starts below the top of the viewport. */
  private distanceTo(element: HTMLElement | null) {
    const { start } = this.axis;
    return element
      ? element.getBoundingClientRect()[start] - this.scroller.getBoundingClientRect()[start]
      : 0;
  }

  /** A rendered line's offset from the start of the content. */
  private whereIs(key: string | undefined) {
    for (const [element, name] of this.drawnLines)
      if (name === key)
        return (
          element.getBoundingClientRect()[this.axis.start] -
          this.content.getBoundingClientRect()[this.axis.start]
        );
    return undefined;
  }

  private anchorScroll() {
    const { scroller, content, axis } = this;
    if (hasScrollAnchoring || this.offset <= TOP_PX) return;
    // The outer list corrects for an inner one above the viewport.
    if (content.getBoundingClientRect()[axis.end] < scroller.getBoundingClientRect()[axis.start]) return;
    const start = this.whereIs(this.first.key);
    const shift = start === undefined ? 0 : start - this.first.start;
    // Even scrolling by 0 would stop a running smooth scroll.
    if (shift) scroller[axis.scroll] += shift;
  }

  /** Renders the lines near the viewport; returns whether the range has changed. */
  private updateRange(isScrolling: boolean) {
    const { scroller, content, axis } = this;
    const view = scroller[axis.view];
    if (!view) return false;
    this.offset = scroller[axis.scroll];
    scroller.style.overflowAnchor = this.offset > TOP_PX ? '' : 'none';
    const drew = this.drawNear(view, isScrolling);
    const { rows, endDistance, onEnd } = this.drawn;
    const below = content.getBoundingClientRect()[axis.end] - scroller.getBoundingClientRect()[axis.end];
    if (below > endDistance) this.endReachedRows = undefined;
    else if (rows.length && this.endReachedRows !== rows) {
      this.endReachedRows = rows;
      onEnd?.();
    }
    return drew;
  }

  private drawNear(view: number, isScrolling: boolean) {
    const { lines, columns, range, body } = this.drawn;
    if (!body) return false;
    const from = -this.distanceTo(body);
    const [first, last] = lines.between(from, from + view);
    const near = lines.between(from - view / 2, from + view * 1.5);
    const urgency = near[0] < range[0] || near[1] > range[1];
    const gap = first < range[0] || last > range[1];
    if (urgency) {
      // After a layout, render the visible lines first; the lines below follow after the paint.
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
    this.first = { row: first * columns, key, start: hasScrollAnchoring ? 0 : (this.whereIs(key) ?? 0) };
    return urgency;
  }
}
