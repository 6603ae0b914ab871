export type LandingPage = 'item' | 'category' | 'activity' | 'search';
/** The URLs of the vendor bundle, and of the scripts that each page needs beyond the first load. */
declare const LANDING_SCRIPTS: Record<LandingPage, readonly string[]> & { vendor: string };

const add = <Tag extends 'link' | 'script'>(tag: Tag, fields: Partial<HTMLElementTagNameMap[Tag]>) =>
  document.body.appendChild(Object.assign(document.createElement(tag), { crossOrigin: '' }, fields));

/**
 * After the page's data arrives, the longest time that the first picture and the first load have the network
 * to themselves. The page's own scripts can still arrive while the first load runs.
 */
const HEAD_START_MS = 400;

/**
 * The vendor bundle is the smallest file of the first load, so it is loaded first and runs while the rest
 * downloads. The page's own scripts are requested at about that time, so that they don't delay the app's
 * start.
 */
export async function loadScripts(page: LandingPage | undefined, data: Promise<unknown>) {
  const vendor = add('script', { type: 'module', src: LANDING_SCRIPTS.vendor });
  await new Promise((done) => {
    vendor.addEventListener('load', done);
    // Don't wait only for the vendor bundle: a busy phone may run it only together with the whole app.
    void data.then(() => setTimeout(done, HEAD_START_MS));
  });
  for (const href of page ? LANDING_SCRIPTS[page] : []) add('link', { rel: 'modulepreload', href });
}
