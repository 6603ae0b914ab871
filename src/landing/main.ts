// Runs inside the mobile site's page, before any script has been fetched: the code, the data and the first
// picture of the address are on their way while the app loads. build/landing.ts puts it there.
import { restoreLoginCookie } from '../accounts/login/cookie';
import { agent } from '../app/http/agent';
import { fetchEarly } from '../app/http/early';
import { commonHeaders } from '../app/http/headers';
import { fontFamily } from '../kit';
import { askForActivity, landOnCategory, landOnHome } from './design';
import { landOnItem } from './item';
import { loadScripts, type LandingPage } from './scripts';
import { landOnSearch } from './search';

/** The first text in a font costs a slow phone a tenth of a second. Until the app comes, it has time to spare. */
function loadFonts() {
  const sample = document.createElement('div');
  sample.style.cssText = `position:fixed;visibility:hidden;font-family:${fontFamily}`;
  sample.innerHTML = '书a¥<b>书a¥</b>';
  document.body.append(sample);
  sample.getBoundingClientRect();
  sample.remove();
}

/** Which page the address names, and what asks for its data and first pictures. */
function landingOf(path: string): [LandingPage?, (() => Promise<unknown>)?] {
  const itemId = /^\/items\/(\d+)$/.exec(path)?.[1];
  if (itemId) return ['item', () => landOnItem(itemId)];
  if (path === '/' || path === '/index') return [undefined, landOnHome];
  if (path === '/category') return ['category', landOnCategory];
  if (path.startsWith('/activity/')) return ['activity', () => askForActivity(path)];
  return path.toLowerCase() === '/search' ? ['search', landOnSearch] : [];
}

const [page, land] = landingOf(location.pathname);
restoreLoginCookie();
agent.init({ domain: '', header: commonHeaders(), send: fetchEarly });
// The app meets the same failure, and tells of it.
const data = Promise.resolve(land?.()).catch(() => {});
void loadScripts(page, data);
setTimeout(loadFonts);
