import type { Box, Layout } from './layout';
import type { Flavour } from './system';
import type { Size } from './text';
import type { View } from './views';

export interface Point {
  x: number;
  y: number;
}
export interface Command {
  view: View;
  name: string;
  input: unknown[];
}
/** What the app sends to the screen: its newest views, or a command for one of them. */
type Step = View[] | Command;
/** A view of the phone's own system, which a component's view stands for while it is shown. */
interface NativeView {
  parent: number;
  /** When it came, by `performance.now()`. */
  since: number;
  /** The commands that it has received. A new native view knows nothing of those before it. */
  commands: Command[];
  /** How often it was taken out of the window and put back. A film stops then, and a web page may turn white. */
  moves: number;
}

const FRAME_MS = 4;
/** React Native takes a scroll view for moving until this long after its last event. */
const SCROLL_END_MS = 16;

export const isHidden = ({ props }: View) => props.display === 'none';
export const isScroller = ({ viewName }: View) => viewName.endsWith('ScrollView');
/** Whether it scrolls sideways. */
export const isAcross = (scroller: View) => contentOf(scroller)?.props.flexDirection === 'row';
const contentOf = (scroller: View) => scroller.children.find(({ viewName }) => !/Refresh/.test(viewName));

/** How far a view is drawn away from its place. */
export function shiftOf({ props }: View): Point {
  const steps = (Array.isArray(props.transform) ? props.transform : []) as Record<string, unknown>[];
  const along = (name: string) => steps.reduce((sum, step) => sum + (Number(step[name]) || 0), 0);
  return { x: along('translateX'), y: along('translateY') };
}

const touches = (box: Box, { offset, size }: Pick<Scroller, 'offset' | 'size'>) =>
  box.x < offset.x + size.width &&
  box.x + box.width >= offset.x &&
  box.y < offset.y + size.height &&
  box.y + box.height >= offset.y;

/** Whether the view contains its children natively. Otherwise they lie in the native view around it. */
function containsChildren({ viewName, props }: View) {
  const { pointerEvents = 'auto', opacity = 1, overflow = 'visible', zIndex } = props;
  return (
    viewName !== 'RCTView' ||
    props.collapsable === false ||
    props.accessible === true ||
    pointerEvents === 'none' ||
    pointerEvents === 'box-only' ||
    opacity !== 1 ||
    overflow !== 'visible' ||
    isHidden({ props } as View) ||
    typeof zIndex === 'number' ||
    props.accessibilityElementsHidden === true ||
    props.accessibilityViewIsModal === true ||
    (props.importantForAccessibility ?? 'auto') !== 'auto' ||
    ['nativeID', 'transform', 'shadowColor', 'elevation', 'filter', 'removeClippedSubviews'].some(
      (name) => props[name],
    ) ||
    Object.keys(props).some((name) => props[name] && /^on(Click|Pointer|Touch|.*Responder)/.test(name))
  );
}

/** A scroll view as it stands on the screen. */
interface Scroller {
  offset: Point;
  /** How far it can be scrolled. */
  limits: Point;
  size: Size;
  contentOffset: string;
  /** The children of its content, if it holds its place by them. */
  rows: { tag: number; box: Box }[];
}

/**
 * The native views behind the app's views, frame by frame: their lives, their commands and their scroll positions.
 */
export function createMounting(
  platform: Flavour,
  scale: number,
  layout: Layout,
  send: (view: View, type: string, event: object) => void,
) {
  let native = new Map<number, NativeView>();
  const scrollers = new Map<number, Scroller>();
  /** The newest views, which may not be on the screen yet. */
  let committed: View[] = [];
  const resized = new Map<number, View>();
  let waiting: Step[] = [];
  let timer: NodeJS.Timeout | undefined;
  let lastScroll = 0;
  let lastRemoval = 0;
  let isHeld = false;
  /** How pages have moved although neither a finger nor the app scrolled them. */
  const jumps: string[] = [];

  const scrollerOf = ({ tag }: View) => scrollers.get(tag);
  const offsetOf = (view: View): Point => scrollerOf(view)?.offset ?? { x: 0, y: 0 };

  /** Moves the content as far as it goes, and tells the app. */
  function scroll(view: View, { x, y }: Point) {
    const scroller = scrollerOf(view);
    if (!scroller) return;
    const { limits, offset } = scroller;
    const to = { x: Math.min(Math.max(x, 0), limits.x), y: Math.min(Math.max(y, 0), limits.y) };
    if (to.x === offset.x && to.y === offset.y) return;
    scroller.offset = to;
    lastScroll = performance.now();
    send(view, 'topScroll', scrollEvent(view, scroller));
  }
  const scrollEvent = ({ tag }: View, { offset, limits, size }: Scroller) => ({
    contentOffset: offset,
    contentSize: { width: size.width + limits.x, height: size.height + limits.y },
    layoutMeasurement: size,
    contentInset: { top: 0, left: 0, right: 0, bottom: 0 },
    zoomScale: 1,
    // iOS lacks it, so that any scrolling around a tap that is under way takes the tap for a drag.
    ...(platform === 'android' && { responderIgnoreScroll: true }),
    target: tag,
  });

  function run(command: Command) {
    const { view, name, input } = command;
    const known = native.get(view.tag);
    if (!known) return;
    known.commands.push(command);
    const scroller = scrollerOf(view);
    if (!scroller || !name.startsWith('scrollTo')) return;
    if (name === 'scrollTo') scroll(view, { x: Number(input[0]), y: Number(input[1]) });
    else scroll(view, isAcross(view) ? { x: Infinity, y: 0 } : { x: 0, y: Infinity });
    send(view, 'topMomentumScrollEnd', scrollEvent(view, scroller));
    lastScroll = performance.now();
  }

  /** Stays at the first visible row while rows come or go above it. */
  function holdPlace(view: View, { offset, rows }: Scroller) {
    const { minIndexForVisible: first, autoscrollToTopThreshold: top = -1 } = view.props
      .maintainVisibleContentPosition as { minIndexForVisible: number; autoscrollToTopThreshold?: number };
    const [axis, length] = isAcross(view) ? (['x', 'width'] as const) : (['y', 'height'] as const);
    const candidates = rows.slice(first);
    const anchor = candidates.find(({ box }) => box[axis] + box[length] > offset[axis]) ?? candidates.at(-1);
    // A row that is gone moves nothing.
    if (!anchor || !native.has(anchor.tag)) return;
    const moved = layout.boxOf(anchor)[axis] - anchor.box[axis];
    if (Math.abs(moved) <= 0.5) return;
    scroll(view, { ...offset, [axis]: offset[axis] + moved });
    const now = offsetOf(view)[axis];
    if (now !== offset[axis]) jumps.push(`${Math.round(offset[axis])} to ${Math.round(now)}`);
    if (offset[axis] <= top) scroll(view, { ...offset, [axis]: 0 });
  }

  /** Where the content comes to rest after a finger has left it at `target`. */
  function restingPlace({ props }: View, target: number) {
    const offsets = props.snapToOffsets as number[] | undefined;
    const interval = Number(props.snapToInterval);
    // Android cuts these to whole pixels. With an interval, the rows before add up what is missing.
    const cut = (length: number) => (platform === 'android' ? Math.floor(length * scale) / scale : length);
    if (offsets?.length) {
      const distance = (offset: number) => Math.abs(offset - target);
      return offsets.map(cut).reduce((best, one) => (distance(one) < distance(best) ? one : best));
    }
    return interval ? Math.round(target / cut(interval)) * cut(interval) : target;
  }

  function updateScroller(view: View) {
    const old = scrollerOf(view);
    const content = contentOf(view);
    const size = layout.boxOf(view);
    const inner = content ? layout.boxOf(content) : size;
    const scroller: Scroller = {
      offset: old?.offset ?? { x: 0, y: 0 },
      limits: { x: Math.max(0, inner.width - size.width), y: Math.max(0, inner.height - size.height) },
      size: { width: size.width, height: size.height },
      contentOffset: JSON.stringify(view.props.contentOffset ?? null),
      rows: old?.rows ?? [],
    };
    scrollers.set(view.tag, scroller);
    if (scroller.contentOffset !== (old?.contentOffset ?? 'null'))
      scroll(view, (view.props.contentOffset as Point | undefined) ?? { x: 0, y: 0 });
    if (view.props.maintainVisibleContentPosition && content) {
      holdPlace(view, scroller);
      scroller.rows = content.children
        .map((child) => ({ tag: child.tag, box: layout.boxOf(child) }))
        .filter(({ box }) => !content.props.removeClippedSubviews || touches(box, scroller));
    }
    scroll(view, scroller.offset);
  }

  /** Lists the views that have a native counterpart, each with the native view that contains it. */
  function* mountable(views: View[], parent = 0): Generator<[View, number]> {
    for (const view of views) {
      // iOS deletes the native views below.
      if (platform === 'ios' && isHidden(view)) continue;
      yield [view, parent];
      yield* mountable(view.children, containsChildren(view) ? view.tag : parent);
    }
  }

  function mount(views: View[]) {
    layOut(views);
    const next = new Map<number, NativeView>();
    const moved = new Set<number>();
    const shown = [...mountable(views)];
    for (const [{ tag }, parent] of shown) {
      const old = native.get(tag);
      if (old && (old.parent !== parent || moved.has(parent))) {
        moved.add(tag);
        old.moves++;
      }
      next.set(tag, Object.assign(old ?? { commands: [], moves: 0, since: performance.now() }, { parent }));
    }
    if ([...native.keys()].some((tag) => !next.has(tag))) lastRemoval = performance.now();
    native = next;
    // A view that was deleted comes back at its old offset, but not with its old rows.
    for (const [tag, scroller] of scrollers) if (!next.has(tag)) scroller.rows = [];
    for (const [view] of shown) if (isScroller(view)) updateScroller(view);
  }

  function layOut(views: View[]) {
    for (const view of layout.update(views)) resized.set(view.tag, view);
  }

  function frame() {
    timer = undefined;
    const steps = waiting;
    waiting = [];
    for (const step of platform === 'android' ? androidOrder(steps) : iosOrder(steps)) {
      if (Array.isArray(step)) mount(step);
      else run(step);
    }
    const changed = [...resized.values()].filter(({ props }) => props.onLayout);
    resized.clear();
    for (const view of changed) send(view, 'topLayout', { layout: layout.boxOf(view), target: view.tag });
  }
  /** The commands meet the old views. One for a view that isn't there yet is tried again after the changes. */
  function androidOrder(steps: Step[]) {
    const trees = steps.filter((step) => Array.isArray(step));
    const commands = steps.filter((step): step is Command => !Array.isArray(step));
    const isKnown = ({ view }: Command) => native.has(view.tag);
    return [
      ...commands.filter(isKnown),
      ...trees.slice(-1),
      ...commands.filter((command) => !isKnown(command)),
    ];
  }
  const iosOrder = (steps: Step[]) =>
    steps.filter((step, at) => !Array.isArray(step) || !Array.isArray(steps[at + 1]));

  function queue(step: Step) {
    waiting.push(step);
    if (!isHeld) timer ??= setTimeout(frame, FRAME_MS);
  }

  return {
    commit(views: View[]) {
      committed = views;
      queue(views);
    },
    command: queue,
    /** Whether everything that the app has drawn is on the screen, and nothing scrolls. React Native ignores taps then. */
    isStill: () => timer === undefined && performance.now() - lastScroll > SCROLL_END_MS,
    /** When a native view was last removed, such as a page that has closed. */
    lastRemoval: () => lastRemoval,
    nativeOf: ({ tag }: View) => native.get(tag),
    /** A view's place in the window, as the app measures it. One that is hidden has no size. */
    placeOf(view: View): Box {
      if (waiting.length > 0) layOut(committed);
      const place = { ...layout.boxOf(view) };
      for (let at: View | undefined = view; at; at = layout.parentOf(at)) {
        if (isHidden(at)) return { x: 0, y: 0, width: 0, height: 0 };
        const outer = layout.parentOf(at);
        if (!outer) break;
        const [box, offset, shift] = [layout.boxOf(outer), offsetOf(outer), shiftOf(at)];
        place.x += box.x - offset.x + shift.x;
        place.y += box.y - offset.y + shift.y;
      }
      return place;
    },
    jumps,
    boxOf: layout.boxOf,
    offsetOf,
    /** Keeps everything still until the returned function is called. On iOS, any scrolling takes a tap away. */
    hold() {
      clearTimeout(timer);
      timer = undefined;
      isHeld = true;
      return () => {
        isHeld = false;
        timer ??= setTimeout(frame, FRAME_MS);
      };
    },
    /** Scrolls as a finger does. */
    drag(view: View, offset: Point) {
      const scroller = scrollerOf(view);
      if (!scroller) return;
      send(view, 'topScrollBeginDrag', scrollEvent(view, scroller));
      scroll(view, offset);
      send(view, 'topScrollEndDrag', scrollEvent(view, scroller));
      send(view, 'topMomentumScrollBegin', scrollEvent(view, scroller));
      const axis = isAcross(view) ? 'x' : 'y';
      scroll(view, { ...offset, [axis]: restingPlace(view, offset[axis]) });
      send(view, 'topMomentumScrollEnd', scrollEvent(view, scroller));
      lastScroll = performance.now();
    },
  };
}
export type Mounting = ReturnType<typeof createMounting>;
