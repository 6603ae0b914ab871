const LINE_PX = 40;

function scrollerAround(start: Element | null) {
  for (let element = start; element; element = element.parentElement)
    if (
      element.scrollHeight > element.clientHeight &&
      /auto|scroll/.test(getComputedStyle(element).overflowY)
    )
      return element;
  return undefined;
}

/** The list in the middle of the window, unless the event's target is already inside a scroller. */
const scrollerFor = ({ target, defaultPrevented }: Event) =>
  defaultPrevented || scrollerAround(target as Element)
    ? undefined
    : scrollerAround(document.elementFromPoint(innerWidth / 2, innerHeight / 2));

function onWheel(event: WheelEvent) {
  // Ctrl + wheel is the browser's zoom.
  if (!event.ctrlKey) scrollerFor(event)?.scrollBy(0, event.deltaY * (event.deltaMode ? LINE_PX : 1));
}

function onKey(event: KeyboardEvent) {
  const page = innerHeight * 0.75;
  const distances: Record<string, number> = { PageDown: page, PageUp: -page };
  // Only while no control has the focus, since controls use these keys themselves.
  if (event.target === document.body)
    Object.assign(distances, { ArrowDown: LINE_PX, ArrowUp: -LINE_PX, ' ': event.shiftKey ? -page : page });
  const distance = distances[event.key];
  if (distance) scrollerFor(event)?.scrollBy(0, distance);
}

/**
 * Forwards wheel and key events to the screen's list. The window itself never scrolls, so the wheel outside
 * the column, and keys while the focus is outside the list, would otherwise do nothing.
 */
export function forwardScrolling() {
  addEventListener('wheel', onWheel, { passive: true });
  addEventListener('keydown', onKey);
  return () => {
    removeEventListener('wheel', onWheel);
    removeEventListener('keydown', onKey);
  };
}
