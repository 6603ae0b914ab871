import { formatCdn } from '../base/pictures';
import { columnWidth, designWidth } from '../base/column';

export const pageWidth = columnWidth(document.documentElement.clientWidth);
export const rem = (length: number) => (length * pageWidth) / designWidth;

const landedPath = location.pathname;

/** How long the poster stays after the app's first render, to give it time to show the same picture. */
const HANDOVER_MS = 1000;

interface Poster {
  uri: string;
  top: number;
  left?: number;
  width: number;
  height: number;
  borderRadius?: number;
  /** Crop the picture to its box instead of fitting it in. */
  isCut?: boolean;
}

/** Prefetches a picture at exactly the URL that the kit's Image will request. */
export function fetchPicture({
  uri,
  width,
  height,
  isCut,
}: Pick<Poster, 'uri' | 'width' | 'height' | 'isCut'>) {
  const picture = new Image();
  picture.alt = '';
  picture.fetchPriority = 'high';
  picture.src = formatCdn(uri, 2 * Math.floor(width), 2 * Math.floor(height), undefined, {
    resizeM: isCut ? 'fill' : undefined,
  });
  return picture;
}

/** Shows the page's first picture where the app will show it, until the app does. */
export function showPoster({ uri, top, left = 0, width, height, borderRadius = 0, isCut }: Poster) {
  const root = document.getElementById('root');
  // After a reload, Back can switch to another page of the site before the app has started.
  if (!root || root.firstChild || location.pathname !== landedPath) return;
  const picture = fetchPicture({ uri, width, height, isCut });
  picture.style.cssText = `position:fixed;z-index:1;pointer-events:none;top:${top}px;left:calc(50% + ${left - pageWidth / 2}px);width:${width}px;height:${height}px;border-radius:${borderRadius}px;object-fit:${isCut ? 'cover' : 'contain'}`;
  document.body.append(picture);

  const remove = () => picture.remove();
  picture.addEventListener('error', remove);
  addEventListener('popstate', remove);
  root.addEventListener('pointerdown', remove, { once: true });
  const handOver = ({ target }: Event) => {
    if (!(target instanceof HTMLImageElement) || target.src !== picture.src) return;
    root.removeEventListener('load', handOver, true);
    target.decode().then(remove, remove);
  };
  root.addEventListener('load', handOver, true);
  new MutationObserver((_, observer) => {
    observer.disconnect();
    setTimeout(remove, HANDOVER_MS);
  }).observe(root, { childList: true });
}
