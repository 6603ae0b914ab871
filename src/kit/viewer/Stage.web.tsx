/*
 * Shows the picture row in a browser. The frame takes pointer events and the arrow keys turn
 * pages, and both go to the object made by `createElements`, which receives the frame, row and
 * image elements through refs. It reports a turn through `onTurn`, and the `index` that comes back
 * decides which pages are mounted and which one screen readers get.
 */
import { useEffect, useState } from 'react';
import type { CSSProperties, PointerEvent } from 'react';
import { pictureKey } from '../images/picture-key';
import { createElements } from './elements';
import { PAGE_GAP_PX } from './gestures';
import { useKeys } from './keys';
import { Progress } from './Progress';
import type { PictureState } from './Progress';
import { pictureName } from './stage-props';
import type { StageProps } from './stage-props';

const fill: CSSProperties = { position: 'absolute', inset: 0 };
/**
 * `touchAction: 'none'` keeps the browser from panning or zooming by itself, which would cancel
 * the pointer events in mid-gesture. `overflow` hides the neighbouring pages.
 */
const frameStyle: CSSProperties = {
  ...fill,
  overflow: 'hidden',
  touchAction: 'none',
  userSelect: 'none',
  WebkitUserSelect: 'none',
};
// The pictures ignore pointer events, so that a long press doesn't open the browser's save menu.
const pictureStyle: CSSProperties = {
  ...fill,
  width: '100%',
  height: '100%',
  objectFit: 'contain',
  pointerEvents: 'none',
};

export function Stage({ urls, first, index, onTurn }: StageProps) {
  // Made once per mount with the first `urls.length` and `first`, so a different list needs a new
  // stage.
  const [elements] = useState(() => createElements(urls.length, first));
  useEffect(() => elements.onTurn(onTurn));
  useKeys({ ArrowLeft: () => elements.turnBy(-1), ArrowRight: () => elements.turnBy(1) });
  // Down, move, up and cancel all come through here, so only the event itself tells them apart.
  const touch = ({ nativeEvent }: PointerEvent) => elements.touch(nativeEvent);
  return (
    <div
      ref={elements.holdFrame}
      style={frameStyle}
      onPointerDown={touch}
      onPointerMove={touch}
      onPointerUp={touch}
      onPointerCancel={touch}
    >
      <div ref={elements.holdRow} style={fill}>
        {urls.map((url, page) => {
          // Pages keep their place in the row even when others aren't mounted, since `left`
          // depends on the page number alone: page 2 starts two frame widths and two gaps from the
          // left.
          if (Math.abs(page - index) > 1) return null;
          return (
            <Picture
              key={pictureKey(urls, page)}
              url={url}
              name={pictureName(page, urls.length)}
              aside={page !== index}
              place={{ ...fill, width: '100%', left: `calc(${page} * (100% + ${PAGE_GAP_PX}px))` }}
              hold={(image) => elements.holdPicture(page, image)}
            />
          );
        })}
      </div>
    </div>
  );
}

interface PictureProps {
  url: string;
  name: string;
  /** True for the pictures beside the current one. */
  aside: boolean;
  place: CSSProperties;
  /**
   * Used as a ref, so it gets the element on mounting and null on removal, for instance when the
   * page is no longer next to the current one.
   */
  hold(image: HTMLImageElement | null): void;
}

function Picture({ url, name, aside, place, hold }: PictureProps) {
  const [state, setState] = useState<PictureState>('coming');
  // A failed image is hidden so that the browser's own broken-image mark and alt text don't appear
  // along with the error message.
  return (
    <div style={place}>
      <Progress state={state} />
      <img
        ref={hold}
        src={url}
        alt={name}
        aria-hidden={aside}
        draggable={false}
        onLoad={() => setState('shown')}
        onError={() => setState('failed')}
        style={state === 'failed' ? { display: 'none' } : pictureStyle}
      />
    </div>
  );
}
