import { createCookieJar, type CookieJar } from './cookie-jar';
import type { Flavour } from './system';
import type { View } from './views';

const linesOf = (jar: CookieJar) => jar.read().split('; ').filter(Boolean);

const MAX_REDIRECTIONS = 5;

/**
 * The pages of the web views, which come from the shop, and their cookies. Android's web views use the app's. Those of iOS
 * have their own, which outlive each view, unless it is `incognito`. With `sharedCookiesEnabled` they take over the app's
 * for each load, and give the app all of theirs whenever one of them changes.
 */
export function createWebPages(platform: Flavour, shop: string, app: CookieJar) {
  const lasting = createCookieJar();
  /** The cookies of the views that are `incognito`, by the views' tags. */
  const own = new Map<number, CookieJar>();
  function jarOf({ tag, props }: View) {
    if (!props.incognito) return lasting;
    const jar = own.get(tag) ?? createCookieJar();
    own.set(tag, jar);
    return jar;
  }

  const read = (view: View) => (platform === 'android' ? app.read() : jarOf(view).read());
  function change(view: View, lines: string[]) {
    if (platform === 'android') return lines.forEach(app.write);
    const jar = jarOf(view);
    lines.forEach(jar.write);
    if (view.props.sharedCookiesEnabled) linesOf(jar).forEach(app.write);
    return undefined;
  }

  return {
    /** Loads the page of a web view, with all redirections, and returns its source. */
    async loadPage(view: View) {
      if (view.props.sharedCookiesEnabled) change(view, linesOf(app));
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
