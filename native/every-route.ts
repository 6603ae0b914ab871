import { setTimeout as sleep } from 'node:timers/promises';
import { expect, test } from 'vitest';
import { faultOf, fittingParams, rooms, visitsOf, type Visit } from '../test/addresses';
import { startPhone } from './phone';
import type { Flavour } from './system';
import type { View } from './views';

type Phone = Awaited<ReturnType<typeof startPhone>>;

const SETTLE_TIMEOUT_MS = 20_000;
const isScreen = ({ viewName }: View) => viewName === 'RNSScreen';
const isWaiting = ({ viewName, props }: View) =>
  /ActivityIndicator|ProgressBar/.test(viewName) || (props.accessibilityState as { busy?: boolean })?.busy;

/** The text and state of the top screen, including its sheets and dialogs. */
function screenState({ views, send, device }: Phone) {
  const all = views();
  // Toasts are ignored: one may be left over from the previous address.
  const toasts = all.findLastIndex(({ props }) => props.role === 'status');
  const parts = all.slice(all.findLastIndex(isScreen), toasts < 0 ? undefined : toasts);
  // Does what would happen on a real phone: the user grants permissions, and web views report their height.
  device.screen.question?.answer('允许');
  if (parts.some(isWaiting))
    for (const page of parts.filter(({ viewName }) => viewName === 'RNCWebView'))
      send(page, 'topMessage', { data: JSON.stringify({ type: 'setHeight', height: 600 }) });
  const texts = parts.flatMap(({ viewName, props }) =>
    viewName === 'RCTRawText' ? [String(props.text)] : [],
  );
  // A title alone doesn't count as content.
  const hasContent =
    texts.length > 1 || parts.some(({ viewName }) => /Image|WebView|Input|Video|Camera/.test(viewName));
  return {
    text: texts.join('\n'),
    state: parts.some(isWaiting) ? 'waiting' : hasContent ? 'drawn' : 'blank',
  };
}

async function faultAt(phone: Phone, visit: Visit) {
  phone.device.host.send('url', { url: `daverezoda://${visit.address}` });
  const end = Date.now() + SETTLE_TIMEOUT_MS;
  let last = { text: '', state: 'blank' };
  // Requires several idle checks in a row, because a response can trigger another request.
  for (let idleChecks = 0; idleChecks < 4 && Date.now() < end;) {
    await sleep(15);
    last = screenState(phone);
    idleChecks = last.state === 'drawn' && phone.isIdle() ? idleChecks + 1 : 0;
  }
  return last.state === 'drawn' ? faultOf(last.text, visit) : last.state;
}

/** Opens every route by its link, both with the parameters of `fittingParams` and without any. */
export function openEveryRoute(platform: Flavour) {
  test.for(rooms)(
    `on ${platform} every address of %s opens`,
    { timeout: 300_000 },
    async ([, routeNames]) => {
      const phone = await startPhone(platform, { signedIn: true });
      await phone.see('首页');
      const fitting = await fittingParams(async (path, body) =>
        (await phone.device.host.fetch(path, body && { method: 'POST', body: JSON.stringify(body) })).text(),
      );
      const wrong: string[] = [];
      for (const visit of routeNames.flatMap((routeName) => visitsOf(routeName, fitting))) {
        const fault = await faultAt(phone, visit);
        wrong.push(
          ...[...phone.errors.splice(0), ...(fault ? [fault] : [])].map((one) => `${visit.address}: ${one}`),
        );
      }
      expect(wrong).toEqual([]);
    },
  );
}
