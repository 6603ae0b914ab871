export type LandingPage = 'item' | 'category' | 'activity' | 'search';
/** The URLs of the vendor bundle, and of the scripts that each page needs beyond the first load. */
declare const LANDING_SCRIPTS: Record<LandingPage, readonly string[]> & { vendor: string };

const add = <Tag extends 'link' | 'script'>(tag: Tag, fields: Partial<HTMLElementTagNameMap[Tag]>) =>
  document.body.appendChild(Object.assign(document.createElement(tag), { crossOrigin: '' }, fields));

/** How long the first picture and the first load have the line to themselves once the page's data has come. */
const HEAD_START_MS = 100;

/**
 * The packages are the smallest file of the first load: they come first, and run while the rest is on its way.
 * The page's own scripts are asked for about then, so that they travel while the app starts instead of delaying it.
 */
export async function loadScripts(page: LandingPage | undefined, data: Promise<unknown>) {
  const vendor = add('script', { type: 'module', src: LANDING_SCRIPTS.vendor });
  await new Promise((done) => {
    vendor.addEventListener('load', done);
    // A busy phone may get to the packages only together with the whole app.
    void data.then(() => setTimeout(done, HEAD_START_MS));
  });
  for (const href of page ? LANDING_SCRIPTS[page] : []) add('link', { rel: 'modulepreload', href });
}
