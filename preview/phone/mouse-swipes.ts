// Makes a mouse drag scroll like a finger in the previews, which browsers don't do by themselves.

const DRAG_SLOP_PX = 8;
/** A drag of this length advances to the next snap position. */
const SWIPE_PX = 30;
const GLIDE_MS = 200;
/** No fling if the mouse has been still for this long before the release. */
const REST_MS = 80;
/** Elements that handle drags themselves: fields select text, and the reader turns pages. */
const OWN_MOUSE = 'input, textarea, select, [role=document]';

const axes = {
  x: { point: 'clientX', offset: 'scrollLeft', start: 'left', size: 'width', overflow: 'overflowX' },
  y: { point: 'clientY', offset: 'scrollTop', start: 'top', size: 'height', overflow: 'overflowY' },
} as const;
type Axis = keyof typeof axes;

const hasRoom = (element: Element, axis: Axis) =>
  axis === 'x' ? element.scrollWidth > element.clientWidth : element.scrollHeight > element.clientHeight;

/** The element that a finger would scroll. Falls back to a list too short to scroll, for pull to refresh. */
function scrollerOf(path: readonly HTMLElement[], axis: Axis) {
  let shortList: HTMLElement | undefined;
  for (const element of path) {
    const style = getComputedStyle(element);
    // Stop at elements that handle the pointer themselves: sliders, the picture viewer, the library's cards.
    if (!new RegExp(`auto|manipulation|pan-${axis}`).test(style.touchAction)) break;
    if (!/auto|scroll/.test(style[axes[axis].overflow])) continue;
    if (hasRoom(element, axis)) return element;
    if (axis === 'y') shortList ??= element;
  }
  return shortList;
}

/** The offsets at which the scroller snaps. React Native's scroll view has a container around its children. */
function snapOffsets(scroller: HTMLElement, axis: Axis) {
  const { offset, start, size } = axes[axis];
  const frame = scroller.getBoundingClientRect();
  return [...scroller.querySelectorAll(':scope > *, :scope > * > *')].flatMap((child) => {
    const share = { start: 0, center: 0.5, end: 1 }[getComputedStyle(child).scrollSnapAlign];
    if (share === undefined) return [];
    const box = child.getBoundingClientRect();
    return scroller[offset] + box[start] - frame[start] + share * (box[size] - frame[size]);
  });
}

/**
 * Dispatches a synthetic touch event, which carousels and pull to refresh listen for. Returns false if the
 * app called `preventDefault`.
 */
function sendTouch(target: EventTarget, type: string, { clientX, clientY, pageX, pageY }: MouseEvent) {
  const changedTouches = [{ identifier: 0, target, clientX, clientY, pageX, pageY }];
  const touches = type === 'touchstart' || type === 'touchmove' ? changedTouches : [];
  // Desktop browsers may have no `TouchEvent`.
  const event = new Event(type, { bubbles: true, cancelable: true });
  return target.dispatchEvent(Object.assign(event, { touches, changedTouches }));
}

/** Scrolls with the mouse until `release`, then continues with momentum. `stop` ends it immediately. */
function startSwipe(scroller: HTMLElement, axis: Axis, down: MouseEvent) {
  const { point, offset } = axes[axis];
  const from = scroller[offset];
  const snaps = snapOffsets(scroller, axis);
  const { scrollSnapType } = scroller.style;
  let last = down;
  let speed = 0;
  let frame = 0;

  function restingOffset(up: MouseEvent) {
    const flung = scroller[offset] + (up.timeStamp - last.timeStamp < REST_MS ? speed * GLIDE_MS : 0);
    if (snaps.length === 0) return flung;
    const distance = down[point] - up[point];
    const ahead = snaps.filter((snap) => (snap - from) * Math.sign(distance) > 1);
    const away = (snap: number) => Math.abs(snap - scroller[offset]);
    const choices = Math.abs(distance) >= SWIPE_PX && ahead.length > 0 ? ahead : snaps;
    return choices.toSorted((a, b) => away(a) - away(b))[0]!;
  }
  function stop() {
    cancelAnimationFrame(frame);
    scroller.style.scrollSnapType = scrollSnapType;
  }

  // Otherwise every step of the drag would snap back.
  scroller.style.scrollSnapType = 'none';
  // Cancels the pending long press.
  sendTouch(down.target!, 'touchcancel', down);
  sendTouch(scroller, 'touchstart', down);
  return {
    stop,
    move(event: MouseEvent) {
      const scrolls = sendTouch(scroller, 'touchmove', event);
      if (scrolls) scroller[offset] = from + down[point] - event[point];
      speed = scrolls ? (last[point] - event[point]) / Math.max(16, event.timeStamp - last.timeStamp) : 0;
      last = event;
    },
    release(up: MouseEvent, onRest: () => void) {
      const [begin, end, began] = [scroller[offset], restingOffset(up), performance.now()];
      sendTouch(scroller, 'touchend', up);
      const glide = () => {
        const left = Math.max(0, 1 - (performance.now() - began) / GLIDE_MS);
        scroller[offset] = end + (begin - end) * left ** 2;
        if (left > 0) frame = requestAnimationFrame(glide);
        else onRest();
      };
      glide();
    },
  };
}

export function swipeWithMouse() {
  let press: { down: MouseEvent; path: HTMLElement[] } | undefined;
  let swipe: ReturnType<typeof startSwipe> | undefined;
  let isDragging = false;
  const stopSwipe = () => {
    swipe?.stop();
    swipe = undefined;
  };

  function onDown(down: MouseEvent) {
    const path = down.composedPath().filter((node) => node instanceof HTMLElement);
    stopSwipe();
    isDragging = false;
    press = down.button || path.some((element) => element.matches(OWN_MOUSE)) ? undefined : { down, path };
  }
  function onMove(event: MouseEvent) {
    if (!press) return;
    if (!isDragging) {
      const dx = Math.abs(event.clientX - press.down.clientX);
      const dy = Math.abs(event.clientY - press.down.clientY);
      if (Math.max(dx, dy) < DRAG_SLOP_PX) return;
      const axis = dx > dy ? 'x' : 'y';
      const scroller = scrollerOf(press.path, axis);
      if (!scroller) return void (press = undefined);
      isDragging = true;
      swipe = startSwipe(scroller, axis, press.down);
    }
    swipe?.move(event);
  }
  function onUp(event: MouseEvent) {
    if (!press) return;
    press = undefined;
    swipe?.release(event, stopSwipe);
    // Deferred until after the click that this release causes, which `onClick` must still suppress.
    setTimeout(() => (isDragging = false));
  }
  function onClick(event: MouseEvent) {
    if (!isDragging) return;
    event.preventDefault();
    event.stopPropagation();
  }

  addEventListener('mousedown', onDown, true);
  addEventListener('mousemove', onMove, true);
  addEventListener('mouseup', onUp, true);
  addEventListener('click', onClick, true);
  for (const type of ['selectstart', 'dragstart'])
    addEventListener(type, (event) => press && event.preventDefault(), true);
}
