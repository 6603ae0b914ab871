import http from 'node:http';
import { setTimeout as sleep } from 'node:timers/promises';
import { api } from '../server/api';
import { listen } from '../build/site.mjs';
import { Device } from '../preview/device';
import { simulations } from '../preview/simulations';
import { digestOf, PASSWORD, SHOPPER } from '../server/stand-in/shoppers';
import type { NativeViews } from '../src/platform/contracts';
import { createHttp } from './http';
import { startRuntime } from './runtime';
import { describeShellViews } from './shell-views';
import { asTurboModule, createSystem, type Flavour } from './system';
import { createViews, type View } from './views';

export interface PhoneOptions {
  /** The link that started the app. */
  openedBy?: string;
  /** As just installed, the app begins by asking for consent. Else it has been used before. */
  installed?: 'now' | 'before';
  /** The first shopper has signed in on this phone before. */
  signedIn?: boolean;
  /** Seconds that a step waits for what it needs. */
  timeoutSeconds?: number;
}

/** As the app's own store writes it. */
const consent = '{"data":true}';

/** The app takes no step for a tap within 200 ms of another's, so `tap` waits these out. */
const TAP_GATE_MS = 220;

let shop: Promise<string> | undefined;
const openShop = async () => {
  const server = http.createServer((request, response) => {
    if (!api(request, response)) response.writeHead(404).end();
  });
  server.unref();
  return `http://localhost:${await listen(server, 0)}`;
};

/** Starts the bundle that phones load. What it draws is real; what lies below it is a stand-in. */
export async function startPhone(
  platform: Flavour,
  { openedBy, installed = 'before', signedIn, timeoutSeconds = 30 }: PhoneOptions = {},
) {
  const origin = await (shop ??= openShop());
  const errors: string[] = [];
  const onError = (message: string) => void errors.push(message);
  const views = createViews(platform, onError);
  const emit = (event: string, payload?: unknown) =>
    void runtime.call('RCTDeviceEventEmitter', 'emit', event, payload);

  const client = createHttp(origin, emit);
  if (signedIn) {
    const body = new URLSearchParams({ loginBy: SHOPPER.mobile, password: digestOf(PASSWORD) });
    const { headers } = await fetch(`${origin}/api/user/login`, { method: 'POST', body });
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
  const runtime = startRuntime({
    bundle: new URL(`../dist/native/${platform}.js`, import.meta.url).pathname,
    views: views.manager,
    shellViews: describeShellViews(platform),
    systemModule: createSystem({
      platform,
      device: device.modules,
      http: client.modules,
      stored: installed === 'before' ? { agreePrivacy: consent, 'isEnter1.0.0': consent } : {},
      onError,
    }),
    // A shell may write its modules either way; each platform tries one.
    appModules: Object.fromEntries(
      Object.entries(device.modules).map(([name, module]) => [
        name,
        platform === 'ios' ? asTurboModule(module) : module,
      ]),
    ),
    onLog: (level, text) => level === 'error' && errors.push(text),
  });
  runtime.call('AppRegistry', 'runApplication', 'norvelMobile', {
    rootTag: 1,
    initialProps: {},
    fabric: true,
  });
  device.started();

  const textOf = (view: View): string =>
    view.viewName === 'RCTRawText' ? String(view.props.text) : view.children.map(textOf).join('');
  const texts = () =>
    views
      .all()
      .filter(({ viewName }) => viewName === 'RCTText')
      .map(textOf);
  /** The uppermost one: screens lie on each other, the newest last. */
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

  let tapGate = Promise.resolve();
  const phone = {
    errors,
    /** Its panel's controls, and what it draws itself. */
    device,
    views: views.all,
    /** An event of one of the shell's views. */
    send: views.send,
    until,
    /** Waits for one of the shell's views. */
    shellView: (name: keyof NativeViews) =>
      until(name, () => views.all().findLast(({ viewName }) => viewName === name)),
    /** Waits until a command has reached one of the shell's views, and gives its arguments. */
    async command<Name extends keyof NativeViews>(
      view: Name,
      name: keyof NativeViews[Name]['commands'] & string,
    ) {
      const arrived = () => views.commands.findLast((one) => one.viewName === view && one.name === name);
      return (await until(`command ${name} for ${view}`, arrived)).input;
    },
    /** No request is under way. */
    isIdle: client.isIdle,
    /** Waits for a view with that text or label. */
    see: (name: string) => until(`"${name}"`, () => find(name)),
    /** Fills the field of that name. */
    async type(name: string, text: string) {
      const field = await until(`field "${name}"`, () =>
        views
          .all()
          .findLast(({ viewName, props }) => /TextInput/.test(viewName) && props.accessibilityLabel === name),
      );
      views.send(field, 'topChange', { text, target: field.tag, eventCount: 1 });
    },
    async tap(name: string) {
      await tapGate;
      const view = await until(`"${name}" to tap`, () => find(name));
      const touch = {
        pageX: 1,
        pageY: 1,
        locationX: 1,
        locationY: 1,
        identifier: 0,
        target: view.tag,
        timestamp: Date.now(),
      };
      const touches = [touch];
      views.send(view, 'topTouchStart', {
        ...touch,
        touches,
        changedTouches: touches,
        targetTouches: touches,
      });
      await sleep(50);
      const end = { ...touch, timestamp: Date.now() };
      views.send(view, 'topTouchEnd', { ...end, touches: [], changedTouches: [end], targetTouches: [] });
      tapGate = sleep(TAP_GATE_MS);
    },
    /** Goes through the login that has opened, as the first shopper. */
    async logIn() {
      await phone.type('手机号', SHOPPER.mobile);
      await phone.type('密码', PASSWORD);
      await phone.tap('同意《用户协议》和《隐私政策》');
      await phone.tap('登录');
      await until('end of the login', () => !find('密码'));
    },
  };
  return phone;
}

/** A phone that is opened by the link to a guarded page, and has passed its login. */
export async function startThroughLogin(platform: Flavour, path: string) {
  const phone = await startPhone(platform, { openedBy: `daverezoda://${path}` });
  await phone.logIn();
  return phone;
}
