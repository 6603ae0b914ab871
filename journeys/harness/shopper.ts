import type { Browser, BrowserContext, FileChooser, Locator, Page } from 'playwright-core';
import type { DeviceHandle } from '../../preview/phone/start';
import type { Trouble } from '../../server/core/trouble';
import { digestOf, PASSWORD, SHOPPER } from '../../server/stand-in/shoppers';
import { controlNamed } from './selectors';

export const flavours = ['web', 'android', 'ios'] as const;
export const phones = ['android', 'ios'] as const;
export type Flavour = (typeof flavours)[number];

/** Controls a preview's simulated phone, as its panel does. */
type DeviceSteps = {
  [Name in keyof DeviceHandle]: (
    ...value: Parameters<DeviceHandle[Name]>
  ) => Promise<Awaited<ReturnType<DeviceHandle[Name]>>>;
};

const PICTURE = 'src/kit/images/not-found.png';

declare global {
  interface Window {
    tapGate?: Promise<void>;
  }
}

/**
 * The app ignores a navigation tap within 200 ms of the last one, so `tap` waits that long. Runs in the page.
 */
function watchTaps() {
  const note = () => {
    // The outer timeout starts the 200 ms after the tap's handler, as the app does.
    window.tapGate = new Promise((open) => setTimeout(() => setTimeout(open, 200)));
  };
  addEventListener('click', note, true);
}

/** What the consent screen stores. Runs in the page. */
function keepConsent(flavour: Flavour) {
  for (const key of ['agreePrivacy', 'isEnter1.0.0']) {
    localStorage.setItem(`${flavour}:${key}`, '{"data":true}');
  }
}

/** A phone-sized browser context. A preview with `installed: 'now'` starts by asking for consent. */
export async function newPhoneContext(
  browser: Browser,
  flavour: Flavour,
  installed: 'now' | 'before' = 'before',
) {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
  });
  if (flavour !== 'web' && installed === 'before') await context.addInitScript(keepConsent, flavour);
  await context.addInitScript(watchTaps);
  return context;
}

/** A user's actions in the app. Each step waits until it is possible, and fails on a timeout. */
export class Shopper {
  constructor(
    readonly page: Page,
    private readonly context: BrowserContext,
    readonly shop: string,
    readonly flavour: Flavour,
  ) {}

  /** Opens an address of the app, as if it had been typed or tapped elsewhere. */
  open = async (path = '/') => {
    await this.page.goto(this.shop + (this.flavour === 'web' ? '' : `/${this.flavour}`) + path);
  };

  /** Waits until the text (or a field, picture or icon of that name) is visible. */
  see = async (text: string | RegExp): Promise<Locator> => {
    const found = this.shown(
      this.page
        .getByText(text)
        .or(this.page.getByLabel(text))
        .or(this.page.getByPlaceholder(text))
        .or(this.page.getByAltText(text)),
    );
    await this.wait(found, `${text} never came`);
    return found;
  };

  gone = (text: string | RegExp) =>
    this.wait(this.shown(this.page.getByText(text)), `${text} never went`, 'hidden');

  /** Taps the control of that name, or else the text. */
  tap = async (name: string | RegExp) => {
    const control = this.shown(this.page.locator(controlNamed(name)));
    const text = this.shown(this.page.getByText(name, { exact: true }));
    await this.wait(control.or(text).first(), `nothing to tap: ${name}`);
    // This fails during a navigation, when there is no earlier tap to wait for.
    await this.page.evaluate(() => window.tapGate).catch(() => {});
    await ((await control.count()) ? control : text).tap();
  };

  /** Fills the field with that label or placeholder. */
  type = async (field: string | RegExp, text: string) => {
    const named = this.page.getByLabel(field).or(this.page.getByPlaceholder(field));
    // The link that leads to a field's page can have the same name.
    const found = this.shown(named.and(this.page.locator('input, textarea')));
    await this.wait(found, `no field ${field}`);
    await found.fill(text);
  };

  /** Goes back the platform's way: browser Back, Android's back key, or the header's arrow on iOS. */
  back = async () => {
    if (this.flavour === 'web') await this.page.goBack();
    else if (this.flavour === 'android') await this.device.backKey();
    else await this.tap('返回');
  };

  offline = async (is = true) => {
    if (this.flavour === 'web') await this.context.setOffline(is);
    else await this.device.network(is ? 'none' : 'wifi');
  };

  /** Taps the control that opens the system's file chooser, and chooses the files. */
  pickFile = async (name: string | RegExp, files: Parameters<FileChooser['setFiles']>[0] = PICTURE) => {
    const [chooser] = await Promise.all([this.page.waitForEvent('filechooser'), this.tap(name)]);
    // On iPhones, a file input outside the document may never receive the chosen files.
    if (!(await chooser.element().evaluate((input) => input.isConnected)))
      throw new Error("the file chooser's input isn't in the document");
    await chooser.setFiles(files);
  };

  /** Makes a request such as "PUT /api/…" directly, with this browser's cookies. Throws if it is refused. */
  ask = async <Answer = unknown>(call: string, data?: object) => {
    const [method, path] = call.split(' ');
    const answer = await this.context.request.fetch(this.shop + path, { method, data });
    if (!answer.ok()) throw new Error(`${call} was refused: ${await answer.text()}`);
    return (await answer.json()).data as Answer;
  };

  /** Signs in directly through the API, for journeys that aren't about the login. */
  signIn = async (mobile: string = SHOPPER.mobile, password = PASSWORD) => {
    await this.ask('POST /api/user/login', { loginBy: mobile, password: digestOf(password) });
  };

  openSignedIn = async (path: string) => {
    await this.signIn();
    await this.open(path);
  };

  /** Performs a step of the shop's staff, like the panel's "商家" rows. */
  shopSide = (step: string) => this.ask(`POST /api/_stand-in/shop/${step}`);

  /** Makes the next back-end request fail or be slow. `path` limits it to requests with that prefix. */
  trouble = async (trouble: Trouble, path?: string) => {
    await this.ask('POST /api/_stand-in/next', { trouble, path });
  };

  readonly device = new Proxy({} as DeviceSteps, {
    get: (_, name: keyof DeviceHandle) => async (value: never) => {
      await this.page.waitForFunction(() => window.device);
      return this.page.evaluate(([step, input]) => window.device![step](input), [name, value] as const);
    },
  });

  /** Waits for the locator. On a timeout, the error includes what the screen shows instead. */
  private async wait(locator: Locator, trouble: string, state: 'visible' | 'hidden' = 'visible') {
    try {
      await locator.waitFor({ state });
    } catch (cause) {
      const shown = await this.page.evaluate(() => document.body.innerText).catch(() => '');
      const text = shown.replaceAll(/\s+/g, ' ').slice(0, 300);
      const error = new Error(`${trouble}; the screen says: ${text || 'nothing'}`, { cause });
      // Drop the harness's frames, so that the stack points at the journey's step.
      error.stack = error.stack?.replaceAll(/\n.*\/harness\/.*/g, '');
      throw error;
    }
  }

  /** Covered screens and off-screen slides may be rendered, but can't be reached. */
  private shown = (locator: Locator) => locator.filter({ visible: true }).locator('reachable=').first();
}
