import { sendNativeEvent } from '../../src/platform/browser/modules';
import type { Host } from '../device';
import { appLink } from '../links';
import { openFiles } from './files';

type Flavour = 'android' | 'ios';
const platform = __PLATFORM__ as Flavour;
const home = import.meta.env.BASE_URL;

/** The page's address becomes the link that launches the app. */
function linkOfPage() {
  const path = (location.pathname + location.search).slice(home.length);
  return path ? appLink(location.origin, `/${path}`) : undefined;
}

/** Clears the data of this preview's app and device. The mobile site and the other preview keep theirs. */
async function wipe(files: Map<string, File>) {
  for (const key of Object.keys(localStorage)) {
    if (key.startsWith(`${platform}:`) || key.startsWith(`device:${platform}:`)) localStorage.removeItem(key);
  }
  files.clear();
  // The server ends the session and clears its cookie.
  await fetch('/api/user/logout', { method: 'POST' });
}

export async function createHost(): Promise<Host> {
  const files = await openFiles(`${platform}-files`).catch(() => new Map<string, File>());
  return {
    platform,
    send: sendNativeEvent,
    storage: localStorage,
    files,
    cookies: {
      read: () => document.cookie,
      write: (text) => {
        document.cookie = text;
      },
    },
    origin: location.origin,
    // The browser's original `fetch`, which works even while the app is simulated as offline.
    fetch: window.fetch.bind(window),
    startedBy: linkOfPage(),
    async restart(wiped = false) {
      if (wiped) await wipe(files);
      if (location.pathname + location.search === home) location.reload();
      else location.assign(home);
    },
  };
}
