const SWIPE_PX = 30;
/** One wheel gesture sends many events; only the first after a pause may move to another chapter. */
const WHEEL_REST_MS = 200;
const keySteps: Record<string, 1 | -1> = {
  ArrowRight: 1,
  ArrowDown: 1,
  PageDown: 1,
  ArrowLeft: -1,
  ArrowUp: -1,
  PageUp: -1,
};

interface Reader {
  isPaged(): boolean;
  isAtEdge(step: 1 | -1): boolean;
  turn(step: 1 | -1): void;
  showMenu(): void;
}

/** Taps at the edges, swipes, the wheel and arrow keys turn the page; a tap in the middle or Enter opens the menu. */
export function watchGestures(area: HTMLElement, reader: Reader, signal: AbortSignal) {
  let down: { x: number; y: number; wasAtStart: boolean; wasAtEnd: boolean } | undefined;
  let lastWheelAt = -Infinity;

  function begin({ clientX: x, clientY: y }: Touch | MouseEvent) {
    down = { x, y, wasAtStart: reader.isAtEdge(-1), wasAtEnd: reader.isAtEdge(1) };
  }

  function end({ clientX, clientY }: Touch | MouseEvent, scrollsItself: boolean) {
    if (!down) return;
    const { x, y, wasAtStart, wasAtEnd } = down;
    down = undefined;
    const [dx, dy] = [clientX - x, clientY - y];
    if (Math.hypot(dx, dy) < SWIPE_PX / 2) {
      const { left, width } = area.getBoundingClientRect();
      const share = (clientX - left) / width;
      if (share > 0.3 && share < 0.7) reader.showMenu();
      else reader.turn(share < 0.5 ? -1 : 1);
    } else if (Math.abs(dx) > Math.abs(dy)) {
      if (Math.abs(dx) > SWIPE_PX) reader.turn(dx < 0 ? 1 : -1);
    } else if (!reader.isPaged() && Math.abs(dy) > SWIPE_PX) {
      if (!scrollsItself || (dy < 0 ? wasAtEnd : wasAtStart)) reader.turn(dy < 0 ? 1 : -1);
    }
  }

  function onTouchEnd(event: TouchEvent) {
    // Otherwise the browser would follow the tap with a click, on the menu that has just appeared.
    if (event.cancelable) event.preventDefault();
    end(event.changedTouches[0]!, true);
  }

  function onWheel({ deltaY, timeStamp }: WheelEvent) {
    const step = deltaY > 0 ? 1 : -1;
    const hasRested = timeStamp - lastWheelAt > WHEEL_REST_MS;
    lastWheelAt = timeStamp;
    if (deltaY && hasRested && (reader.isPaged() || reader.isAtEdge(step))) reader.turn(step);
  }

  function onKey(event: KeyboardEvent) {
    const { left, top, width, height } = area.getBoundingClientRect();
    const isOnTop = area.contains(document.elementFromPoint(left + width / 2, top + height / 2));
    const step = keySteps[event.key];
    if (!isOnTop || event.defaultPrevented || (!step && event.key !== 'Enter')) return;
    event.preventDefault();
    if (step) reader.turn(step);
    else reader.showMenu();
  }

  const passive = { signal, passive: true };
  area.addEventListener('touchstart', (event) => begin(event.changedTouches[0]!), passive);
  area.addEventListener('touchend', onTouchEnd, { signal });
  area.addEventListener('mousedown', (event) => event.button === 0 && begin(event), { signal });
  area.addEventListener('mouseup', (event) => end(event, false), { signal });
  area.addEventListener('wheel', onWheel, passive);
  window.addEventListener('keydown', onKey, { signal });
}
