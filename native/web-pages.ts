import type { Flavour } from './system';
import type { View } from './views';

/** Cookies by name. */
type Jar = Map<string, string>;
interface AppCookies {
  read(): string;
  write(line: string): void;
}

const textOf = (jar: Jar) => [...jar].map(([name, value]) => `${name}=${value}`).join('; ');
function keep(jar: Jar, line: string) {
  const [, name = '', value = ''] = /^([^=]+)=([^;]*)/.exec(line) ?? [];
  if (/max-age=0/i.test(line)) jar.delete(name);
  else jar.set(name, value);
}

const MAX_REDIRECTIONS = 5;

/**
 * The pages of the web views, which come from the shop, and their cookies. Android's web views use the app's. Those of iOS
 * have their own, which outlive each view, unless it is `incognito`. With `sharedCookiesEnabled` they take over the app's
 * for each load, and give the app all of theirs whenever one of them changes.
 */
export function createWebPages(platform: Flavour, shop: string, app: AppCookies) {
  const lasting: Jar = new Map();
  /** The cookies of the views that are `incognito`, by the views' tags. */
  const own = new Map<number, Jar>();
  function jarOf({ tag, props }: View) {
    if (!props.incognito) return lasting;
    const jar = own.get(tag) ?? new Map<string, string>();
    own.set(tag, jar);
    return jar;
  }

  const read = (view: View) => (platform === 'android' ? app.read() : textOf(jarOf(view)));
  function change(view: View, lines: string[]) {
    if (platform === 'android') return lines.forEach(app.write);
    const jar = jarOf(view);
    for (const line of lines) keep(jar, line);
    if (view.props.sharedCookiesEnabled) for (const [name, value] of jar) app.write(`${name}=${value}`);
    return undefined;
  }

  return {
    /** Loads the page of a web view, with all redirections, and returns its source. */
    async loadPage(view: View) {
      if (view.props.sharedCookiesEnabled) change(view, app.read().split('; ').filter(Boolean));
      let { uri } = view.props.newSource as { uri: string };
      for (let redirections = 0; redirections < MAX_REDIRECTIONS; redirections++) {
        const { pathname, search } = new URL(uri);
        const headers = { cookie: read(view) };
        const response = await fetch(shop + pathname + search, { headers, redirect: 'manual' });
        change(view, response.headers.getSetCookie());
        const next = response.headers.get('location');
        if (!next) return response.text();
        uri = new URL(next, uri).href;
      }
      throw new Error(`too many redirections, the last to ${uri}`);
    },
    /** Sets a cookie, as a script in a web view's page may do at any time. */
    setPageCookie: (view: View, line: string) => change(view, [line]),
  };
}
