/*
 * Feeds pointer events from a frame element into the shared gesture logic and writes the resulting
 * placements straight into element styles. The hold functions store the current elements, and the
 * stage callbacks read them at call time, so a missing picture or row is skipped. `touch` keeps
 * the map of fingers that are down and passes all of them on at each change.
 */
import { createGestures } from './gestures';
import { fit } from './zoom';
import type { Size } from './zoom';

const glide = 'transform .28s cubic-bezier(.2,.8,.2,1)';

const move = (element: HTMLElement | null | undefined, transform: string, gliding: boolean) => {
  if (element) Object.assign(element.style, { transform, transition: gliding ? glide : 'none' });
};

/** Moves the viewer's DOM elements directly, so that a gesture causes no re-render. */
export function createElements(count: number, first: number) {
  let frame: HTMLElement | null = null;
  let row: HTMLElement | null = null;
  let turned = (_index: number) => {};
  const pictures = new Map<number, HTMLImageElement>();
  const fingers = new Map<number, { clientX: number; clientY: number }>();
  // A missing or collapsed frame counts as 1 pixel, because a size of 0 would fit pictures to 0
  // and make later zoom ratios 0/0.
  const screen = (): Size => ({ width: frame?.clientWidth || 1, height: frame?.clientHeight || 1 });

  const gestures = createGestures(
    {
      screen,
      picture(page) {
        const { naturalWidth: width = 0, naturalHeight: height = 0 } = pictures.get(page) ?? {};
        // Until the image's natural size is known, the picture is taken to fill the screen.
        return width && height ? fit({ width, height }, screen()) : screen();
      },
      placePicture: (page, { x, y, scale }, gliding) =>
        move(pictures.get(page), `translate3d(${x}px,${y}px,0) scale(${scale})`, gliding),
      placeRow: (x, gliding) => move(row, `translate3d(${x}px,0,0)`, gliding),
      // Reads the computed style, not the one set by `move`, so a finger can catch the row in the
      // middle of a glide.
      rowPosition: () => (row ? new DOMMatrix(getComputedStyle(row).transform).m41 : 0),
      onTurn: (index) => turned(index),
    },
    count,
    first,
  );

  return {
    turnBy: gestures.turnBy,
    onTurn(callback: (index: number) => void) {
      turned = callback;
    },
    holdFrame(element: HTMLElement | null) {
      frame = element;
      if (!element) return undefined;
      // The observer also reports once when observing starts, which places the row before any
      // touch.
      const sized = new ResizeObserver(gestures.place);
      sized.observe(element);
      return () => sized.disconnect();
    },
    holdRow(element: HTMLElement | null) {
      row = element;
    },
    holdPicture(page: number, element: HTMLImageElement | null) {
      if (element) pictures.set(page, element);
      else pictures.delete(page);
    },
    touch({ type, pointerId, clientX, clientY, timeStamp }: PointerEvent) {
      if (!frame) return;
      if (type === 'pointerdown') frame.setPointerCapture(pointerId);
      else if (!fingers.has(pointerId)) return;
      // Updating a key keeps its position in the map, so fingers stay in the order in which they
      // touched down, as `gestures.touch` requires.
      if (type === 'pointerdown' || type === 'pointermove') fingers.set(pointerId, { clientX, clientY });
      else fingers.delete(pointerId);
      const { left, top, width, height } = frame.getBoundingClientRect();
      const points = [...fingers.values()].map((finger) => ({
        x: finger.clientX - left - width / 2,
        y: finger.clientY - top - height / 2,
      }));
      gestures.touch(points, timeStamp);
    },
  };
}
