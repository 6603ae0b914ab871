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

/**
 * Loads the page of a web view from the shop. Android's web views share the app's cookies. Those of iOS have their own,
 * which outlive each view, unless it is `incognito`. With `sharedCookiesEnabled` the two are copied to each other.
 */
export function createWebPages(platform: Flavour, shop: string, app: AppCookies) {
  const lasting: Jar = new Map();
  return async function loadPage({ props }: View) {
    const { uri } = props.newSource as { uri: string };
    const { pathname, search } = new URL(uri);
    const isShared = platform === 'android' || props.sharedCookiesEnabled === true;
    const jar = platform === 'android' || props.incognito ? new Map<string, string>() : lasting;
    if (isShared) for (const pair of app.read().split('; ').filter(Boolean)) keep(jar, pair);
    const response = await fetch(shop + pathname + search, { headers: { cookie: textOf(jar) } });
    for (const line of response.headers.getSetCookie()) {
      keep(jar, line);
      if (isShared) app.write(line);
    }
    if (isShared) for (const [name, value] of jar) app.write(`${name}=${value}`);
    return response.text();
  };
}
