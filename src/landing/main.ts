// Runs inside the mobile site's page, before any script has been fetched: the code, the data and the first
// picture of the address are on their way while the app loads. build/landing.ts puts it there.
import { restoreLoginCookie } from '../accounts/login/cookie';
import { agent } from '../app/http/agent';
import { fetchEarly } from '../app/http/early';
import { commonHeaders } from '../app/http/headers';
import { askForActivity, landOnCategory, landOnHome } from './design';
import { landOnItem } from './item';
import { landOnSearch } from './search';

export type LandingPage = 'item' | 'category' | 'activity' | 'search';
/** The scripts that each page needs beyond the first load. */
declare const LANDING_SCRIPTS: Record<LandingPage, readonly string[]>;

function preloadScripts(page: LandingPage) {
  for (const file of LANDING_SCRIPTS[page])
    document.head.append(
      Object.assign(document.createElement('link'), {
        rel: 'modulepreload',
        crossOrigin: '',
        href: `/${file}`,
      }),
    );
}

async function land(path: string) {
  restoreLoginCookie();
  agent.init({ domain: '', header: commonHeaders(), send: fetchEarly });
  const itemId = /^\/items\/(\d+)$/.exec(path)?.[1];
  // Data and picture first: a browser has only so many connections, and the first load has taken some.
  if (itemId) await landOnItem(itemId).finally(() => preloadScripts('item'));
  else if (path === '/' || path === '/index') await landOnHome();
  else if (path === '/category') await landOnCategory().finally(() => preloadScripts('category'));
  else if (path.startsWith('/activity/'))
    await askForActivity(path).finally(() => preloadScripts('activity'));
  else if (path.toLowerCase() === '/search') await landOnSearch().finally(() => preloadScripts('search'));
}

// The app meets the same failure, and tells of it.
land(location.pathname).catch(() => {});
