import { setTimeout as sleep } from 'node:timers/promises';
import { isAcross, isScroller } from './mounting';
import { seenOn, textOf, type Phone } from './seen';
import type { View } from './views';

const SETTLE_TIMEOUT_MS = 20_000;
const CHECK_MS = 15;
/** A larger drawing is content. */
const ICON_SIZE = 100;

const isWaiting = ({ viewName, props }: View) =>
  /ActivityIndicator|ProgressBar/.test(viewName) ||
  (props.accessibilityState as { busy?: boolean } | undefined)?.busy;

/** The text and state of the screen in front, with its sheets and dialogs. */
function stateOf(phone: Phone) {
  const seen = seenOn(phone);
  // Toasts are ignored: one may be left over from the previous address.
  const own = seen.filter((one) => ![one, ...one.outer].some(({ view }) => view.props.role === 'status'));
  const views = own.map(({ view }) => view);
  const texts = views.filter(({ viewName }) => viewName === 'RCTText');
  // A title alone doesn't count as content.
  const hasContent =
    texts.some(({ props }) => props.role !== 'heading') ||
    views.some(({ viewName }) => /Image|WebView|Input|Video|Camera/.test(viewName)) ||
    own.some(({ view, left, right }) => /^RNSVG/.test(view.viewName) && right - left > ICON_SIZE);
  const isBusy = views.some(isWaiting);
  return {
    views,
    text: texts.map(textOf).join('\n'),
    state: isBusy ? 'waiting' : hasContent ? 'drawn' : 'blank',
  };
}

/** Waits until the screen in front is drawn and nothing more arrives, and returns its text and state. */
export async function settle(phone: Phone) {
  const end = Date.now() + SETTLE_TIMEOUT_MS;
  let last = stateOf(phone);
  // Requires several idle checks in a row, because a response can trigger another request.
  for (let idleChecks = 0; idleChecks < 4 && Date.now() < end;) {
    await sleep(CHECK_MS);
    phone.device.screen.question?.answer('允许');
    if (!phone.isIdle() || !phone.mounting.isStill()) {
      idleChecks = 0;
      continue;
    }
    last = stateOf(phone);
    // Does what would happen on a real phone: web views report their height.
    for (const page of last.state === 'waiting' ? last.views : []) {
      if (page.viewName === 'RNCWebView')
        phone.send(page, 'topMessage', { data: JSON.stringify({ type: 'setHeight', height: 600 }) });
    }
    idleChecks = last.state === 'drawn' ? idleChecks + 1 : 0;
  }
  return last;
}

/** Scrolls the page in front by this distance, as a finger would. */
export function drag(phone: Phone, distance: number) {
  const pages = seenOn(phone).filter(({ view }) => isScroller(view) && !isAcross(view));
  const [page] = pages.toSorted((a, b) => b.bottom - b.top - (a.bottom - a.top));
  if (!page) throw new Error('nothing to scroll');
  const { x, y } = phone.mounting.offsetOf(page.view);
  phone.mounting.drag(page.view, { x, y: y + distance });
}
