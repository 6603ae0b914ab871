/*
 * Builds the channel pages: e-books, courses, live rooms, announcements, a publisher's shop and
 * the app download. Most builders combine ready-made blocks with lists from the catalogue, chosen
 * anew on each call. Block types without a helper are put together here with `block`, and with
 * `framed` where they need a card's margins. The shop page alone may have no result, so its caller
 * must handle undefined.
 */
import { announcementCategories } from '../articles/announcements';
import { findShop, itemNamed, itemsOf } from '../catalogue';
import { listed } from '../catalogue/listed';
import { listedRooms } from '../live/rooms';
import { recommendedFor } from '../recommendations/routes';
import {
  banner,
  buttons,
  card,
  carousel,
  goods,
  guess,
  heading,
  listOf,
  picture,
  recommendedCourses,
  strip,
  titleBar,
} from './blocks';
import { liked, newest, bestRated } from './choices';
import { block, framed, type Page } from './page';

/**
 * Recommendations are capped at forty.
 */
export const ebooks = (): Page => ({
  title: '电子书',
  share: { shareTitle: '电子书', shareSubTitle: '随身带一座图书馆', shareImg: banner('ebook-main') },
  blocks: [
    carousel(170, [
      ['ebook-main', '/Search?searchType=ebookChannel'],
      ['ebook-classics', '/Search?searchType=ebookChannel&keyword=%E5%B0%8F%E8%AF%B4%E9%80%89'],
    ]),
    buttons([
      ['我的电子书', 'home', '/ebook-user-books'],
      ['畅销榜', 'rank', '/activity/ranking'],
      ['听书', 'listen', '/knowledge-payment-index'],
      ['领券', 'coupon', '/activity/coupons'],
    ]),
    goods('大家在读', liked(18, 3), { picture: true }),
    strip('新上架', newest(12, 3)),
    listOf('口碑之选', bestRated(8, 3)),
    guess('猜你喜欢', recommendedFor('searchResult').slice(0, 40)),
  ],
});

/**
 * One list of courses feeds every course section, so the same course can appear under popular,
 * free and recommended. The carousel links to the first course, so the list must not be empty.
 */
export const courses = (): Page => {
  const all = itemsOf(24, 5);
  // The wrapper passes `listed` the item alone; giving `listed` straight to `map` would also hand
  // it the index.
  const records = (list: typeof all) => list.map((item) => listed(item));
  return {
    title: '知识课程',
    share: { shareTitle: '知识课程', shareSubTitle: '把耳朵借给唐诗', shareImg: banner('course-main') },
    blocks: [
      carousel(170, [['course-main', `/items/${all[0]!.id}`]]),
      titleBar(itemNamed('红楼梦', 2), '书店直播间', '和编辑、作者一起读书', '去看看', '/activity/live'),
      framed(
        card,
        block(
          'popularcourses',
          heading('热门课程'),
          records(all.toSorted((a, b) => b.sales - a.sales).slice(0, 6)),
        ),
      ),
      framed(card, block('watercourses', heading('免费试听'), records(all.filter(({ price }) => !price)))),
      recommendedCourses(all),
    ],
  };
};

export const liveRooms = (): Page => ({
  title: '书店直播间',
  blocks: [
    block(
      'live-list',
      { ...heading('全部直播'), ShowAcdienceCount: true, ShowLinkCount: true },
      listedRooms(),
    ),
  ],
});

/**
 * The ids and the records come from the same array, so they agree in content and order.
 */
export const articlesPage = (): Page => ({
  title: 'Norvel公告',
  blocks: [
    block(
      'article-center',
      { ids: announcementCategories.map(({ id }) => id).join(',') },
      announcementCategories,
    ),
  ],
});

/** The home page of a publisher's shop. */
export function shopPage(owner: string): Page | undefined {
  const shop = findShop(owner);
  if (!shop) return undefined;
  const { id, name, introduction, phone } = shop;
  const shopInfo = { id, name, imageUrl: `/picture/shop/${id}.png`, phone, extra: { introduction } };
  // Asks for the full ranking and filters afterwards. A limit set before the filter could leave
  // out this shop's books when other shops rank higher. The filter keeps the order, so the first
  // three are the shop's best.
  const best = liked(Infinity).filter((item) => item.shopId === id);
  const ids = best.slice(0, 3).map((item) => item.id);
  // One tab name goes with one list of ids, which `join` separates with commas.
  const ranking = block('ranking-list', { rankTab: '本社畅销', colorTab: '#C62F2E', itemIds: [ids.join()] });
  // `data` comes after the spread so that it replaces whatever the header block holds there. A
  // shop without books gets the header alone, without an empty ranking.
  return {
    title: name,
    blocks: [{ ...block('shop-header'), data: { shopInfo } }, ...(ids.length ? [ranking] : [])],
  };
}

/** The app's download page, which the mobile site links to. */
export const download = (name: string, title: string) => (): Page => ({
  title,
  blocks: [picture(name, '', true), block('download-app')],
});
