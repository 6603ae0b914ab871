import type { Browser, BrowserContext, FileChooser, Locator, Page } from 'playwright-core';
import type { DeviceHandle } from '../../preview/phone/start';
import type { Trouble } from '../../server/core/trouble';
import { digestOf, PASSWORD, SHOPPER } from '../../server/stand-in/shoppers';
import { controlNamed } from './selectors';

export const flavours = ['web', 'android', 'ios'] as const;
export const phones = ['android', 'ios'] as const;
export type Flavour = (typeof flavours)[number];

/** The simulated phone of a preview, driven as by its panel. */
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

/** The app takes no step for a tap within 200 ms of another's, so `tap` waits these out. Runs in the page. */
function watchTaps() {
  const note = () => {
    // From after the tap's handler, where the app's own time begins.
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

/** A phone's browser. A preview that was installed `now` begins by asking for consent. */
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

/** What a person does with the app: every step waits until it can be done, and fails when it never can. */
export class Shopper {
  constructor(
    readonly page: Page,
    private readonly context: BrowserContext,
    readonly shop: string,
    private readonly flavour: Flavour,
  ) {}

  /** Opens an address of the app, as if it had been typed or tapped elsewhere. */
  open = async (path = '/') => {
    await this.page.goto(this.shop + (this.flavour === 'web' ? '' : `/${this.flavour}`) + path);
  };

  /** Waits until the text (or a field, picture or icon of that name) stands on the screen. */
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
    // A page that is being left has no taps to wait for.
    await this.page.evaluate(() => window.tapGate).catch(() => {});
    await ((await control.count()) ? control : text).tap();
  };

  /** Fills the field with that label or placeholder. */
  type = async (field: string | RegExp, text: string) => {
    const found = this.shown(this.page.getByLabel(field).or(this.page.getByPlaceholder(field)));
    await this.wait(found, `no field ${field}`);
    await found.fill(text);
  };

  /** Back as the platform has it: the browser's, the key of Android, the arrow on iPhones. */
  back = async () => {
    if (this.flavour === 'web') await this.page.goBack();
    else if (this.flavour === 'android') await this.device.backKey();
    else await this.tap('返回');
  };

  offline = async (is = true) => {
    if (this.flavour === 'web') await this.context.setOffline(is);
    else await this.device.network(is ? 'none' : 'wifi');
  };

  /** Taps the control that opens the system's chooser, and chooses. */
  pickFile = async (name: string | RegExp, files: Parameters<FileChooser['setFiles']>[0] = PICTURE) => {
    const [chooser] = await Promise.all([this.page.waitForEvent('filechooser'), this.tap(name)]);
    // iPhones may never tell an input outside the document what was chosen.
    if (!(await chooser.element().evaluate((input) => input.isConnected)))
      throw new Error("the file chooser's input isn't in the document");
    await chooser.setFiles(files);
  };

  /** A call such as "PUT /api/…" behind the app's back, with this browser's cookies. A refusal throws. */
  ask = async <Answer = unknown>(call: string, data?: object) => {
    const [method, path] = call.split(' ');
    const answer = await this.context.request.fetch(this.shop + path, { method, data });
    if (!answer.ok()) throw new Error(`${call} was refused: ${await answer.text()}`);
    return (await answer.json()).data as Answer;
  };

  /** Signs in behind the app's back, for journeys that aren't about it. */
  signIn = async (mobile: string = SHOPPER.mobile, password = PASSWORD) => {
    await this.ask('POST /api/user/login', { loginBy: mobile, password: digestOf(password) });
  };

  openSignedIn = async (path: string) => {
    await this.signIn();
    await this.open(path);
  };

  /** Plays the shop's staff, as the panel's rows "商家" do. */
  shopSide = (step: string) => this.ask(`POST /api/_stand-in/shop/${step}`);

  /** Lets the next call to the back end go wrong; `path` narrows it to calls that begin so. */
  trouble = async (trouble: Trouble, path?: string) => {
    await this.ask('POST /api/_stand-in/next', { trouble, path });
  };

  readonly device = new Proxy({} as DeviceSteps, {
    get: (_, name: keyof DeviceHandle) => async (value: never) => {
      await this.page.waitForFunction(() => window.device);
      return this.page.evaluate(([step, input]) => window.device![step](input), [name, value] as const);
    },
  });

  /** Says what the screen shows instead of what was expected. */
  private async wait(locator: Locator, trouble: string, state: 'visible' | 'hidden' = 'visible') {
    try {
      await locator.waitFor({ state });
    } catch (cause) {
      const shown = await this.page.evaluate(() => document.body.innerText).catch(() => '');
      const text = shown.replaceAll(/\s+/g, ' ').slice(0, 300);
      const error = new Error(`${trouble}; the screen says: ${text || 'nothing'}`, { cause });
      // The step of the journey is what counts, not the helper that found out.
      error.stack = error.stack?.replaceAll(/\n.*\/harness\/.*/g, '');
      throw error;
    }
  }

  /** What lies below a screen or beside a slide may be drawn, but is out of reach. */
  private shown = (locator: Locator) => locator.filter({ visible: true }).locator('reachable=').first();
}
