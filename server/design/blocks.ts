import { rowsOf } from '../../src/base/arrays';
import type { Item } from '../catalogue';
import { activityOf } from '../catalogue/activities';
import { listed, listedWithPrice } from '../catalogue/listed';
import { banners, rowOfCovers, shelves } from '../pictures/banners';
import { itemNamed } from '../catalogue';
import { block, framed, type Block } from './page';

export const banner = (name: string) => `/picture/banner/${name}.png`;
/** A banner as a designed page's image; `title` is its alternative text. */
export const bannerImage = (name: string, link = '') => ({
  src: banner(name),
  title: banners.get(name)!.title,
  link,
});
const rate = (name: string) => {
  const { width, height } = banners.get(name)!;
  return width / height;
};

/** The style that makes a section a card on the page's background. */
export const card = {
  marginLeft: '12px',
  marginRight: '12px',
  marginTop: '10px',
  borderRadius: '8px',
  overflow: 'hidden',
};

export const titlePicture = (title: string) => `/picture/title/${encodeURIComponent(title)}.png`;
/** A card's title row, as text or as a picture. */
export const heading = (titleText: string, moreLink = '', picture = false) => ({
  showTitle: 'true',
  headerType: picture ? 'image' : 'text',
  titleText,
  titleColor: '#363433',
  sectionTitle: { src: titlePicture(titleText) },
  moreLink,
});

export const carousel = (height: number, slides: [name: string, link: string][]) =>
  framed(
    card,
    block('carousel', {
      height,
      time: 3.5,
      isLockHeight: 'false',
      carousel: { carouselItems: slides.map(([name, link]) => bannerImage(name, link)) },
    }),
  );

export const picture = (name: string, link = '', wide = false) =>
  framed(wide ? {} : card, block('image', { image: { ...bannerImage(name, link), _rate: rate(name) } }));

export const words = (content: string, more: Record<string, unknown> = {}) =>
  block('text', { content, fontSize: 13, lineHeight: 1.8, textAlign: 'center', color: '#8a857e', ...more });

export const buttons = (entries: [title: string, icon: string, href: string][]) =>
  framed(
    card,
    block('lead', {
      bgSelBtn: 'bgColor',
      bgColor: '#ffffff',
      bgImg: { src: '' },
      textColor: '#363433',
      leads: entries.map(([title, icon, href]) => ({ title, src: `/picture/icon/${icon}.png`, href })),
    }),
  );

/** A shelf of four books; a tap on a cover opens that book. */
export function shelf(name: string): Block {
  const books = shelves[name]![3];
  const areas = rowOfCovers(books.length, 375, 210).map(({ x, y, width, height }, i) => ({
    left: Math.round(x),
    top: Math.round(y),
    width: Math.round(width),
    height: Math.round(height),
    link: `/items/${itemNamed(books[i]!, 2).id}`,
    title: books[i]!,
  }));
  return framed(
    card,
    block('map', {
      image: { src: `/picture/shelf/${name}.png`, title: shelves[name]![0], _rate: 750 / 420 },
      areas,
    }),
  );
}

const records = (items: Item[]) => items.map((item) => listed(item));
const idsOf = (items: Item[]) => items.map(({ id }) => id).join(',');

/** Goods in a grid, three small or two large to a row, paged or all at once. */
export const goods = (
  title: string,
  items: Item[],
  { more = '', large = false, rows = 2, all = false, author = true, picture: drawn = false } = {},
) =>
  framed(
    card,
    block(
      'sectionspopular',
      {
        ...heading(title, more, drawn),
        itemInLine: large ? '2' : '3',
        lineSizes: String(rows),
        itemInLineType: all ? '2' : '1',
        showAuthor: String(author),
        isShowTag: 'true',
      },
      records(items),
    ),
  );

/** A list with one row for each item, showing its teaser. */
export const listOf = (title: string, items: Item[], more = '') =>
  framed(card, block('sectionswater', { ...heading(title, more), showAuthor: 'true' }, records(items)));

export const strip = (title: string, items: Item[], more = '') =>
  framed(
    card,
    block(
      'product',
      { ...heading(title, more), itemIds: idsOf(items), showName: true, showPrice: true },
      records(items),
    ),
  );

/**
 * Price drops in a horizontal list, with the usual price struck through. An item withdrawn since the page was designed
 * is null; its settings stay.
 */
export const deals = (title: string, items: (Item | null)[], more = '') =>
  framed(
    card,
    block(
      'sideslip-activitygoods',
      {
        itemIds: idsOf(rowsOf(items)),
        item: items.map((item) => ({
          doller: item?.price ?? 9900,
          activity: (item ? activityOf(item)?.label : '已下架') ?? '',
        })),
        showTitle: 'true',
        sectionTitle: { src: titlePicture(title) },
        showActivity: 'true',
        showDoller: 'true',
        moreLink: more,
      },
      items.map((item) => item && listed(item)),
    ),
  );

/** Cards with a single price. */
const recommended = (items: Item[]) => ({ data: [], itemRecommendDetails: items.map(listedWithPrice) });

export const guess = (title: string, items: Item[]) =>
  framed({ marginTop: '10px' }, block('sectionsguess', heading(title), recommended(items)));

export const recommendedCourses = (items: Item[]) =>
  framed({ marginTop: '10px' }, block('recommendcourses', {}, recommended(items)));

export const pictureCard = (name: string, context: string, link: string) =>
  framed({ marginTop: '10px' }, block('card', { cardSrc: { src: banner(name) }, context, link }));

export const titleBar = (
  item: Item,
  mainTitle: string,
  subTitle: string,
  textRight: string,
  moreUrl: string,
) =>
  framed(
    card,
    block('titlebarw', {
      image: { src: `/picture/item/${item.id}.png` },
      mainTitle,
      subTitle,
      textRight,
      moreUrl,
    }),
  );
