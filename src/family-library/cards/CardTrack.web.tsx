import { useEffect, useLayoutEffect, useReducer, useRef, type KeyboardEvent, type PointerEvent } from 'react';
import { DRAG_SLOP_PX, GLIDE_MS, dampened, glideStart, swipeTarget, type CardTrackProps } from './swipe';

const arrows: Record<string, number> = { ArrowLeft: -1, ArrowRight: 1 };
const at = (x: number) => ({ transform: `translateX(${x}px)` });

/** Moves the cards by touch, mouse or arrow keys, without re-rendering during a drag. */
export function CardTrack({ row, onChange, children }: CardTrackProps) {
  const { index, step } = row;
  const track = useRef<HTMLDivElement>(null);
  const place = useRef(-index * step);
  const drag = useRef<{ x: number; time: number; dx?: number }>(null);
  const wasJustDragged = useRef(false);
  const [drags, endDrag] = useReducer((count: number) => count + 1, 0);

  useLayoutEffect(() => {
    const from = glideStart({ index, step }, place.current);
    place.current = -index * step;
    Object.assign(track.current!.style, at(place.current));
    if (from === place.current || matchMedia('(prefers-reduced-motion)').matches) return undefined;
    const glide = track.current!.animate([at(from), at(place.current)], {
      duration: GLIDE_MS,
      easing: 'ease-out',
    });
    return () => glide.cancel();
    // oxlint-disable-next-line react/exhaustive-effect-dependencies -- a drag can end on the card where it began
  }, [index, step, drags]);

  useEffect(() => {
    // Otherwise the browser treats the swipe as a fling, and the next tap only stops that fling.
    const consume = (event: TouchEvent) =>
      drag.current?.dx !== undefined && event.cancelable && event.preventDefault();
    const element = track.current!.parentElement!;
    element.addEventListener('touchmove', consume, { passive: false });
    return () => element.removeEventListener('touchmove', consume);
  }, []);

  const move = ({ clientX, currentTarget, pointerId, isPrimary, buttons }: PointerEvent) => {
    if (!drag.current || !isPrimary || !buttons) return;
    const dx = clientX - drag.current.x;
    if (drag.current.dx === undefined && Math.abs(dx) < DRAG_SLOP_PX) return;
    currentTarget.setPointerCapture(pointerId);
    drag.current.dx = dx;
    place.current = -index * step + dampened(row, dx);
    Object.assign(track.current!.style, at(place.current));
  };
  const release = ({ type, timeStamp, isPrimary }: PointerEvent) => {
    if (!isPrimary) return;
    const { dx, time = 0 } = drag.current ?? {};
    drag.current = null;
    if (dx === undefined) return;
    endDrag();
    wasJustDragged.current = true;
    setTimeout(() => (wasJustDragged.current = false));
    if (type === 'pointerup') onChange(swipeTarget(row, dx, timeStamp - time));
  };
  const key = ({ key: name, currentTarget }: KeyboardEvent<HTMLElement>) => {
    if (!arrows[name]) return;
    // The focused card is about to become unfocusable, so move the focus to the frame.
    currentTarget.focus();
    onChange(swipeTarget(row, -arrows[name] * step, 0));
  };
  return (
    // oxlint-disable-next-line jsx-a11y/no-noninteractive-element-interactions -- the events come up from the card in view
    <div
      role="group"
      aria-label="藏书卡片"
      tabIndex={-1}
      onKeyDown={key}
      onPointerDown={({ clientX, timeStamp, isPrimary }) => {
        if (isPrimary) drag.current = { x: clientX, time: timeStamp };
      }}
      onPointerMove={move}
      onPointerUp={release}
      onPointerCancel={release}
      // WebKit ends a mouse drag with a click on the card, though the frame has captured the pointer.
      onClickCapture={(event) => {
        if (!wasJustDragged.current) return;
        event.preventDefault();
        event.stopPropagation();
      }}
      onDragStart={(event) => event.preventDefault()}
      style={frame}
    >
      <div ref={track} style={cards}>
        {children}
      </div>
    </div>
  );
}

// Vertical gestures scroll the page.
const frame = {
  flex: 1,
  position: 'relative',
  overflow: 'hidden',
  touchAction: 'pan-y pinch-zoom',
  userSelect: 'none',
  WebkitUserSelect: 'none',
  outline: 'none',
} as const;
const cards = { position: 'absolute', inset: 0 } as const;
