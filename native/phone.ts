import http from 'node:http';
import { setTimeout as sleep } from 'node:timers/promises';
import { api } from '../server/api';
import { listen } from '../build/site.mjs';
import { createHttp } from './http';
import { startRuntime } from './runtime';
import { createSystem } from './system';
import { createViews, type View } from './views';

export type Flavour = 'android' | 'ios';

export interface PhoneOptions {
  /** The link that started the app. */
  openedBy?: string;
  /** Seconds that a step waits for what it needs. */
  patience?: number;
}

let shop: Promise<string> | undefined;
const openShop = async () => {
  const server = http.createServer((request, response) => {
    if (!api(request, response)) response.writeHead(404).end();
  });
  server.unref();
  return `http://localhost:${await listen(server, 0)}`;
};

/** Starts the bundle that phones load. What it draws is real; what lies below it is a stand-in. */
export async function startPhone(platform: Flavour, { openedBy, patience = 5 }: PhoneOptions = {}) {
  const errors: string[] = [];
  const opened: string[] = [];
  const views = createViews();
  const emit = (event: string, payload?: unknown) =>
    void runtime.call('RCTDeviceEventEmitter', 'emit', event, payload);

  const runtime = startRuntime({
    bundle: new URL(`../dist/native/${platform}.js`, import.meta.url).pathname,
    views: views.manager,
    systemModule: createSystem({
      platform,
      http: createHttp(await (shop ??= openShop()), emit),
      onError: (message) => errors.push(message),
      openedBy,
      onOpen: (url) => opened.push(url),
    }),
    appModules: {},
    onLog: (level, text) => level === 'error' && errors.push(text),
  });
  runtime.call('AppRegistry', 'runApplication', 'norvelMobile', {
    rootTag: 1,
    initialProps: {},
    fabric: true,
  });

  const textOf = (view: View): string =>
    view.viewName === 'RCTRawText' ? String(view.props.text) : view.children.map(textOf).join('');
  const texts = () =>
    views
      .all()
      .filter(({ viewName }) => viewName === 'RCTText')
      .map(textOf);
  const find = (name: string) => {
    const all = views.all();
    return (
      all.find(({ props }) => props.accessibilityLabel === name) ??
      all.find((view) => view.viewName === 'RCTText' && textOf(view) === name)
    );
  };

  async function until<T>(what: string, look: () => T | undefined | false): Promise<T> {
    const end = Date.now() + patience * 1000;
    for (;;) {
      const found = look();
      if (found) return found;
      if (errors.length > 0) throw new Error(errors.join('\n'));
      if (Date.now() > end) throw new Error(`no ${what}; the screen says: ${texts().join(' | ')}`);
      await sleep(20);
    }
  }

  return {
    errors,
    /** Addresses handed to the system. */
    opened,
    texts,
    emit,
    until,
    /** Waits for a view with that text or label. */
    see: (name: string) => until(`"${name}"`, () => find(name)),
    async tap(name: string) {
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
    },
  };
}
