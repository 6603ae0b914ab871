export type LandingPage = 'item' | 'category' | 'activity' | 'search';
/** The addresses of the packages' file, and of the scripts that each page needs beyond the first load. */
declare const LANDING_SCRIPTS: Record<LandingPage, readonly string[]> & { vendor: string };

const add = <Tag extends 'link' | 'script'>(tag: Tag, fields: Partial<HTMLElementTagNameMap[Tag]>) =>
  document.body.appendChild(Object.assign(document.createElement(tag), { crossOrigin: '' }, fields));

/**
 * The packages are the smallest file of the first load: they come first, and run while the rest is on its way.
 * Only then are the page's own scripts asked for, so that they travel while the app starts instead of delaying it.
 */
export function loadScripts(page: LandingPage | undefined) {
  add('script', { type: 'module', src: LANDING_SCRIPTS.vendor }).addEventListener('load', () => {
    for (const href of page ? LANDING_SCRIPTS[page] : []) add('link', { rel: 'modulepreload', href });
  });
}
