import { parse } from '../base/query';
import type { CategorySettings } from '../design/category/categories';
import { readCopy } from '../design/page/copies';
import { isOn, positive } from '../design/page/settings';
import { pageOf } from '../design/page/sections';
import { getDesignData } from '../design/services';
import { fetchPicture, pageWidth, rem, showPoster } from './poster';

const HOME_HEADER_HEIGHT = 82;

/** The page as the app will first show it: the cached copy, or else the server's response. */
async function askForDesign(path: string, params?: object) {
  if (location.search.includes('isPreview')) return undefined;
  return pageOf((await readCopy(path)) ?? (await getDesignData({ path, params })));
}

/** Must match the screen's own request, parameters included, or the app won't reuse the early response. */
export const askForActivity = (path: string) =>
  askForDesign(path, {
    ...parse(location.search),
    reloadBack: true,
    dynamicPath: path.slice('/activity/'.length),
  });

interface Banner {
  height?: number | string;
  isLockHeight?: string | boolean;
  carousel?: { carouselItems?: { src?: string }[] };
  __styles?: Record<string, string | undefined>;
}

export async function landOnHome() {
  document.documentElement.className = 'home';
  const first = (await askForDesign('/index'))?.sections[0];
  if (first?.component !== 'design/carousel') return;
  const { height, isLockHeight, carousel, __styles: frame = {} }: Banner = first.designContext;
  const uri = carousel?.carouselItems?.[0]?.src;
  const length = (name: string) => rem(Number.parseFloat(frame[name] ?? '') || 0);
  const inset = (side: string) => length(`margin${side}`) + length(`padding${side}`);
  if (uri)
    showPoster({
      uri,
      top: rem(HOME_HEADER_HEIGHT) + inset('Top'),
      left: inset('Left'),
      width: Math.floor(pageWidth - inset('Left') - inset('Right')),
      height: isOn(isLockHeight) ? positive(height, 200) : rem(positive(height, 200)),
      borderRadius: length('borderRadius'),
      isCut: true,
    });
}

const CATEGORY_MARGINS = 114;

/** The category page opens on the designer's first category, with that category's banner. */
export async function landOnCategory() {
  const page = await askForDesign('/category');
  const browser = page?.sections.find(({ component }) => component === 'design/category');
  const { height = 90, categorySorted = [] }: { height?: number; categorySorted?: CategorySettings[] } =
    browser?.designContext ?? {};
  const [first] = [...categorySorted].sort((a, b) => (a.order ?? Infinity) - (b.order ?? Infinity));
  const { src, url } = first?.carousel?.carouselItems?.[0] ?? {};
  const uri = src || url;
  if (uri) fetchPicture({ uri, width: pageWidth - rem(CATEGORY_MARGINS), height: rem(height), isCut: true });
}
