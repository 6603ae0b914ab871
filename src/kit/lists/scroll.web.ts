import type { ScrollEvent, ScrollTarget } from './types';

const eventOf = (element: HTMLElement): ScrollEvent => ({
  nativeEvent: {
    contentOffset: { x: element.scrollLeft, y: element.scrollTop },
    contentSize: { width: element.scrollWidth, height: element.scrollHeight },
    layoutMeasurement: { width: element.clientWidth, height: element.clientHeight },
  },
});

/** Throttles scroll events to one per `pause` ms. The final position is always sent. */
export function scrollSender(pause: number, send: (event: ScrollEvent) => void) {
  let last = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const now = (element: HTMLElement) => {
    clearTimeout(timer);
    timer = undefined;
    last = Date.now();
    send(eventOf(element));
  };
  return {
    moved(element: HTMLElement) {
      const wait = last + pause - Date.now();
      if (wait <= 0) now(element);
      else timer ??= setTimeout(() => now(element), wait);
    },
    stop: () => clearTimeout(timer),
  };
}

export function scrollElementTo(element: HTMLElement, { x = 0, y = 0, animated = true }: ScrollTarget) {
  const smooth = animated && !matchMedia('(prefers-reduced-motion: reduce)').matches;
  // For a long distance, jump close to the target first and scroll smoothly only from there.
  const near = element.clientHeight * 2;
  if (smooth && Math.abs(element.scrollTop - y) > near)
    element.scrollTop = y + Math.sign(element.scrollTop - y) * near;
  element.scrollTo({ left: x, top: y, behavior: smooth ? 'smooth' : 'instant' });
}
