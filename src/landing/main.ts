// Runs inside the mobile site's page, before any script has been fetched: the code, the data and the first
// picture of the address are on their way while the app loads. build/landing.ts puts it there.
import { restoreLoginCookie } from '../accounts/login/cookie';
import { agent } from '../app/http/agent';
import { fetchEarly } from '../app/http/early';
import { commonHeaders } from '../app/http/headers';
import { fontFamily } from '../kit';
import { askForActivity, landOnCategory, landOnHome } from './design';
import { landOnItem } from './item';
import { landOnSearch } from './search';

export type LandingPage = 'item' | 'category' | 'activity' | 'search';
/** The scripts that each page needs beyond the first load. */
declare const LANDING_SCRIPTS: Record<LandingPage, readonly string[]>;

/**
 * Asks for a page's scripts once the app's own file has come. Any sooner they would share the line with it; now they
 * travel while the app starts.
 */
function preloadScripts(page: LandingPage) {
  const { src } = document.querySelector<HTMLScriptElement>('script[type=module]')!;
  new PerformanceObserver((arrived, observer) => {
    if (!arrived.getEntriesByName(src).length) return;
    observer.disconnect();
    for (const file of LANDING_SCRIPTS[page])
      document.head.append(
        Object.assign(document.createElement('link'), {
          rel: 'modulepreload',
          crossOrigin: '',
          href: `/${file}`,
        }),
      );
  }).observe({ type: 'resource', buffered: true });
}

/** The first text in a font costs a slow phone a tenth of a second. Until the app comes, it has time to spare. */
function loadFonts() {
  const sample = document.createElement('div');
  sample.style.cssText = `position:fixed;visibility:hidden;font-family:${fontFamily}`;
  sample.innerHTML = '书a¥<b>书a¥</b>';
  document.body.append(sample);
  sample.getBoundingClientRect();
  sample.remove();
}

async function land(path: string) {
  restoreLoginCookie();
  agent.init({ domain: '', header: commonHeaders(), send: fetchEarly });
  const itemId = /^\/items\/(\d+)$/.exec(path)?.[1];
  if (path === '/' || path === '/index') await landOnHome();
  else if (itemId) await Promise.all([landOnItem(itemId), preloadScripts('item')]);
  else if (path === '/category') await Promise.all([landOnCategory(), preloadScripts('category')]);
  else if (path.startsWith('/activity/'))
    await Promise.all([askForActivity(path), preloadScripts('activity')]);
  else if (path.toLowerCase() === '/search') await Promise.all([landOnSearch(), preloadScripts('search')]);
}

// The app meets the same failure, and tells of it.
land(location.pathname).catch(() => {});
setTimeout(loadFonts);
