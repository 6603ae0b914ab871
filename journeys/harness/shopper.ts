import type { BrowserContext, Locator, Page } from 'playwright-core';

export type Flavour = 'web' | 'android' | 'ios';
export type Trouble = 'slow' | 'fail' | 'upgrade' | 'offline' | `slow=${number}` | `fail=${number}`;

const controls = ['button', 'link', 'tab', 'radio', 'checkbox', 'switch', 'option', 'menuitem'] as const;

/** What a person does with the app: every step waits until it can be done, and fails when it never can. */
export class Shopper {
  constructor(
    readonly page: Page,
    private readonly context: BrowserContext,
    private readonly shop: string,
    private readonly flavour: Flavour,
  ) {}

  /** Opens an address of the app, as if it had been typed or tapped elsewhere. */
  open = async (path = '/') => {
    await this.page.goto(this.shop + (this.flavour === 'web' ? '' : `/${this.flavour}`) + path);
  };

  /** Waits until the text (or a field, picture or icon of that name) stands on the screen. */
  see = async (text: string | RegExp): Promise<Locator> => {
    const found = this.shown(
      this.page.getByText(text).or(this.page.getByLabel(text)).or(this.page.getByPlaceholder(text)),
    );
    await found.waitFor();
    return found;
  };

  gone = (text: string | RegExp) => this.shown(this.page.getByText(text)).waitFor({ state: 'hidden' });

  /** Taps the control of that name, or else the text. */
  tap = async (name: string | RegExp) => {
    const named = controls.map((role) => this.page.getByRole(role, { name, exact: true }));
    const control = this.shown(named.reduce((all, one) => all.or(one)));
    const text = this.shown(this.page.getByText(name, { exact: true }));
    await control.or(text).first().waitFor();
    await ((await control.count()) ? control : text).tap();
  };

  /** Fills the field with that label or placeholder. */
  type = async (field: string | RegExp, text: string) => {
    await this.shown(this.page.getByLabel(field).or(this.page.getByPlaceholder(field))).fill(text);
  };

  /** The browser's Back. */
  back = async () => {
    await this.page.goBack();
  };

  offline = (is = true) => this.context.setOffline(is);

  /** Lets the next call to the back end go wrong; `path` narrows it to calls that begin so. */
  trouble = async (trouble: Trouble, path?: string) => {
    await this.context.request.post(`${this.shop}/api/_stand-in/next`, { data: { trouble, path } });
  };

  private shown = (locator: Locator) => locator.filter({ visible: true }).first();
}
