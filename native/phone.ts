import http from 'node:http';
import { setTimeout as sleep } from 'node:timers/promises';
import { fileURLToPath } from 'node:url';
import { api } from '../server/api';
import { listen } from '../build/site.mjs';
import { Device } from '../preview/device';
import { simulations } from '../preview/simulations';
import type { PlannedTrouble } from '../server/core/trouble';
import { digestOf, PASSWORD, SHOPPER } from '../server/stand-in/shoppers';
import type { NativeViews } from '../src/platform/contracts';
import { refusing } from './addresses';
import { installAudio } from './audio';
import { createHttp } from './http';
import { withLongNames } from './long-names';
import { startRuntime } from './runtime';
import { textOf } from './seen';
import { describeShellViews } from './shell-views';
import type { Screen } from './layout';
import { asTurboModule, createSystem, usualScreens, type Flavour } from './system';
import { createViews, type View } from './views';
import { createWebPages } from './web-pages';

export interface PhoneOptions {
  /** The link that started the app. */
  openedBy?: string;
  /** `now`: a fresh install, which starts by asking for consent. `before`: the app has been used already. */
  installed?: 'now' | 'before';
  /** What the app has stored before, in the format of `base/storage`. */
  stored?: Record<string, string>;
  /** Starts in the background, as for a silent notification. */
  inBackground?: boolean;
  /** Starts with the first shopper signed in. */
  signedIn?: boolean;
  /** What is wrong with the responses from the start. */
  trouble?: PlannedTrouble;
  screen?: Screen;
  /** Makes names and titles in the shop's responses long. */
  longNames?: boolean;
  /** How long each step waits before it fails. */
  timeoutSeconds?: number;
}

/** The privacy consent, in the format of `base/storage`. */
const consent = '{"data":true}';

/** The app ignores taps for 400 ms after something has opened or closed, so `tap` waits this long. */
const TAP_GATE_MS = 420;
const TOUCH_MS = 50;

installAudio();

let shop: Promise<string> | undefined;
const openShop = async () => {
  const server = http.createServer((request, response) => {
    if (!api(request, response)) response.writeHead(404).end();
  });
  server.unref();
  return `http://localhost:${await listen(server, 0)}`;
};

/** Runs the real phone bundle on a simulated native side. */
export async function startPhone(
  platform: Flavour,
  {
    openedBy,
    installed = 'before',
    stored = {},
    signedIn,
    trouble,
    inBackground,
    longNames,
    screen = usualScreens[platform],
    timeoutSeconds = 30,
  }: PhoneOptions = {},
) {
  const origin = await (shop ??= openShop());
  const errors: string[] = [];
  const onError = (message: string) => void errors.push(message);
  const views = createViews(platform, screen, onError);
  const emit = (event: string, payload?: unknown) =>
    void runtime.call('RCTDeviceEventEmitter', 'emit', event, payload);

  const client = createHttp(origin, emit, {
    isOnline: () => device.online,
    change: longNames ? withLongNames : undefined,
  });
  if (signedIn) {
    const body = new URLSearchParams({ loginBy: SHOPPER.mobile, password: digestOf(PASSWORD) });
    const { headers } = await fetch(`${origin}/api/user/login`, { method: 'POST', body });
    headers.getSetCookie().forEach(client.cookies.write);
  }
  if (trouble) {
    const { headers } = await fetch(`${origin}/api/_stand-in/next`, {
      method: 'POST',
      headers: { cookie: client.cookies.read(), 'content-type': 'application/json' },
      body: JSON.stringify(trouble),
    });
    headers.getSetCookie().forEach(client.cookies.write);
  }
  const kept = new Map<string, string>();
  const device = new Device(
    {
      platform,
      send: emit,
      storage: { getItem: (key) => kept.get(key) ?? null, setItem: (key, text) => kept.set(key, text) },
      files: new Map(),
      cookies: client.cookies,
      origin,
      fetch: (address, request) =>
        fetch(new URL(String(address), origin), {
          ...request,
          headers: { ...request?.headers, cookie: client.cookies.read() },
        }),
      startedBy: openedBy,
      restart() {},
    },
    simulations,
  );
  if (inBackground) device.screen.inFront = { name: '主屏幕' };
  const runtime = startRuntime({
    bundle: fileURLToPath(new URL(`../dist/native/${platform}.js`, import.meta.url)),
    views: views.manager,
    shellViews: describeShellViews(platform),
    systemModule: createSystem({
      platform,
      screen,
      device: { ...device.modules, NativeDOMCxx: views.manager },
      http: client.modules,
      hasWindow: () => !device.screen.inFront,
      stored: {
        ...(installed === 'before' && { agreePrivacy: consent, 'isEnter1.0.0': consent }),
        ...stored,
      },
      onError,
    }),
    // A shell's modules can be TurboModules or legacy ones: iOS tests the former, Android the latter.
    appModules: Object.fromEntries(
      Object.entries(device.modules).map(([name, simulated]) => {
        const module = refusing(name, simulated, onError);
        return [name, platform === 'ios' ? asTurboModule(module) : module];
      }),
    ),
    onLog: (level, text) => level === 'error' && errors.push(text),
  });
  let rootTag = 1;
  const openWindow = () =>
    runtime.call('AppRegistry', 'runApplication', 'norvelMobile', {
      rootTag,
      initialProps: {},
      fabric: true,
    });
  openWindow();
  device.started();

  const texts = () =>
    views
      .all()
      .filter(({ viewName }) => viewName === 'RCTText')
      .map(textOf);
  /** Takes the last match, which is on the top screen. */
  const find = (name: string) =>
    views
      .all()
      .findLast(
        (view) =>
          view.props.accessibilityLabel === name || (view.viewName === 'RCTText' && textOf(view) === name),
      );

  async function until<T>(what: string, find: () => T | undefined | false): Promise<T> {
    const end = Date.now() + timeoutSeconds * 1000;
    for (;;) {
      const found = find();
      if (found) return found;
      if (errors.length > 0) throw new Error(errors.join('\n'));
      if (Date.now() > end) throw new Error(`no ${what}; the screen says: ${texts().join(' | ')}`);
      await sleep(20);
    }
  }

  /** Touches the middle of a view for a moment. */
  async function touch(view: View) {
    const { x, y, width, height } = views.mounting.placeOf(view);
    const at = {
      pageX: x + width / 2,
      pageY: y + height / 2,
      locationX: width / 2,
      locationY: height / 2,
      identifier: 0,
      target: view.tag,
    };
    const start = { ...at, timestamp: Date.now() };
    const touches = [start];
    views.send(view, 'topTouchStart', { ...start, touches, changedTouches: touches, targetTouches: touches });
    await sleep(TOUCH_MS);
    const end = { ...at, timestamp: Date.now() };
    views.send(view, 'topTouchEnd', { ...end, touches: [], changedTouches: [end], targetTouches: [] });
  }

  let tapGate = Promise.resolve();
  const phone = {
    errors,
    /** The simulated device, with its controls and system dialogs. */
    device,
    views: views.all,
    roots: views.roots,
    screen,
    /** The address of the shop behind the app. */
    origin,
    mounting: views.mounting,
    /** Sends an event from a native view to the app. */
    send: views.send,
    until,
    /** Waits for one of the shell's views. */
    shellView: (name: keyof NativeViews) =>
      until(name, () => views.all().findLast(({ viewName }) => viewName === name)),
    /** Waits until a shell view has received a command, and returns its arguments. */
    async command<Name extends keyof NativeViews>(
      view: Name,
      name: keyof NativeViews[Name]['commands'] & string,
    ) {
      const arrived = () => views.commands.findLast((one) => one.view.viewName === view && one.name === name);
      return (await until(`command ${name} for ${view}`, arrived)).input;
    },
    /** Opens a page by its link. */
    open: (path: string) => device.host.send('url', { url: `daverezoda://${path}` }),
    /** Closes the app's window and opens a new one by a link, in the same process. */
    reopen(path: string) {
      runtime.stop(rootTag);
      // With the same tag React would keep the old window's components.
      rootTag += 10;
      device.host.startedBy = `daverezoda://${path}`;
      openWindow();
    },
    ...createWebPages(platform, origin, client.cookies),
    /** Whether no request is in flight. */
    isIdle: client.isIdle,
    /** Waits for a view with that text or label. */
    see: (name: string) => until(`"${name}"`, () => find(name)),
    /** Types into the field with that label. */
    async type(name: string, text: string) {
      const field = await until(`field "${name}"`, () =>
        views
          .all()
          .findLast(({ viewName, props }) => /TextInput/.test(viewName) && props.accessibilityLabel === name),
      );
      views.send(field, 'topChange', { text, target: field.tag, eventCount: 1 });
    },
    async tap(name: string, { twice = false } = {}) {
      await tapGate;
      const view = await until(`"${name}" to tap`, () => {
        const found = views.mounting.isStill() ? find(name) : undefined;
        const { since = Infinity } = (found && views.mounting.nativeOf(found)) ?? {};
        return performance.now() - Math.max(since, views.mounting.lastRemoval()) > TAP_GATE_MS && found;
      });
      const release = views.mounting.hold();
      await touch(view);
      if (twice) await touch(view);
      release();
      tapGate = sleep(TAP_GATE_MS);
    },
    /** Signs in as the first shopper on the login screen, which must be open. */
    async logIn() {
      await phone.type('手机号', SHOPPER.mobile);
      await phone.type('密码', PASSWORD);
      await phone.tap('同意《用户协议》和《隐私政策》');
      await phone.tap('登录');
      await until('end of the login', () => !find('密码'));
      tapGate = sleep(TAP_GATE_MS);
    },
  };
  return phone;
}

/** Starts a phone with a link to a page that needs a login, and signs in. */
export async function startThroughLogin(platform: Flavour, path: string) {
  const phone = await startPhone(platform, { openedBy: `daverezoda://${path}` });
  await phone.logIn();
  return phone;
}
