/*
 * Defines the shop's designed activity pages as a map from a path name to a function that builds
 * the page. Links such as `/activity/ranking` use the same names as the map's keys, so renaming a
 * key means changing the links too. Each page is assembled from the shared block helpers when its
 * function is called, so its book lists are chosen then and not at load time. The reading-day page
 * reuses the blocks of other pages by calling their builders.
 */
import type { Item } from '../catalogue';
import { itemsOf } from '../catalogue';
import { recommendedFor } from '../recommendations/routes';
import { banner, deals, goods, guess, listOf, picture, pictureCard, shelf, strip, words } from './blocks';
import { articlesPage } from './channels';
import { discounted, liked, named, newest, bestRated, some } from './choices';
import { couponCentre, couponGrab } from './coupons';
import { block, framed, type Page } from './page';

const ids = (items: Item[]) => items.map(({ id }) => id).join(', ');

/**
 * Takes any number of title and path pairs and turns each into an object for the block.
 */
const tabs = (...data: [title: string, path: string][]) =>
  framed(
    { marginTop: '10px' },
    block('tabs', { color: '#C62F2E', data: data.map(([title, path]) => ({ title, path })) }),
  );

/**
 * The five names in `rankTab` and the five lists in `itemIds` stand in the same order, so a
 * ranking must be added, moved or removed in both. The fourth list, for children's books, sorts a
 * category by sales; `toSorted` leaves the source array untouched.
 */
const ranking = (): Page => ({
  title: '书店榜单',
  share: { shareTitle: '书店榜单', shareSubTitle: '大家都在读什么', shareImg: banner('ranking-head') },
  blocks: [
    picture('ranking-head', '', true),
    block('ranking-list', {
      rankTab: '畅销榜,新书榜,好评榜,少儿榜,电子书榜',
      colorTab: '#C62F2E',
      itemIds: [
        ids(liked(43)),
        ids(newest(30)),
        ids(bestRated(30)),
        ids(itemsOf(16).toSorted((a, b) => b.sales - a.sales)),
        ids(liked(25, 3)),
      ],
    }),
  ],
});

const shopGoods = (): Page => ({ title: '全部好书', blocks: [block('item-list')] });

/**
 * Each row feeds both a tab on the world classics page and an entry in `activities`, so a country
 * added here gets its link and its page together. The number is the category its books come from.
 */
const literatures: [title: string, path: string, category: number][] = [
  ['英国', 'world-english', 1311],
  ['法国', 'world-french', 1312],
  ['俄国', 'world-russian', 1313],
  ['德国', 'world-german', 1314],
  ['美国', 'world-american', 1321],
];

/**
 * The leading null stands for a withdrawn item: `deals` gives that card the price 9900 and the
 * label 已下架 in place of an item's own. The discounted books follow it.
 */
const worldClassics = (): Page => ({
  title: '世界名著周',
  share: { shareTitle: '世界名著周', shareSubTitle: '近百部经典，低至五折', shareImg: banner('world-head') },
  blocks: [
    picture('world-head', '', true),
    framed({ marginTop: '10px' }, words('从荷马到菲茨杰拉德，选一个国家出发')),
    deals('今日特惠', [null, ...discounted(10, 13)]),
    tabs(...literatures.map(([title, path]): [string, string] => [title, `/activity/${path}`])),
  ],
});

/**
 * Returns a builder instead of a page, so the map can hold one for each country and the books are
 * picked when that page is requested.
 */
const literature = (title: string, category: number) => (): Page => ({
  title: `${title}文学`,
  blocks: [listOf(`${title}文学`, some(category, 12, 'world'))],
});

/**
 * The recommendations are cut to twelve, however many the recommender returns.
 */
const children = (): Page => ({
  title: '亲子共读',
  share: {
    shareTitle: '睡前再讲一个',
    shareSubTitle: '给孩子的第一座书架',
    shareImg: banner('children-head'),
  },
  blocks: [
    picture('children-head', '', true),
    strip('三到六岁', some(161, 10, 'small')),
    goods('自己读的第一本长书', some(162, 12, 'long'), { large: true }),
    goods('读完了，玩一会儿', some(23, 9, 'play'), { author: false }),
    guess('还想再听', recommendedFor('children').slice(0, 12)),
  ],
});

const classics = (): Page => ({
  title: '四大名著读书月',
  blocks: [
    picture('home-classics', '', true),
    shelf('novels'),
    listOf('同一个时代的书', named('儒林外史,聊斋志异,镜花缘,浮生六记,闲情偶寄', 2)),
    goods('再往前走一点', some(112, 12, 'classics')),
  ],
});

const republic = (): Page => ({
  title: '民国书房',
  blocks: [
    picture('topic-shanghai', '', true),
    goods('小说', some(121, 9, 'republic')),
    goods('散文', some(122, 9, 'republic')),
    listOf('新诗', some(123, 6, 'republic')),
  ],
});

/**
 * `large` puts two books in a row instead of three, and `all` shows them at once instead of paged.
 */
const dealsPage = (): Page => ({
  title: '限时特惠',
  blocks: [
    picture('topic-mystery', '', true),
    shelf('holmes'),
    goods('正在降价', discounted(60), { large: true, all: true }),
  ],
});

/**
 * Stationery, tea and toys switch the author line off, which `goods` shows by default.
 */
const goodsPage = (): Page => ({
  title: '书房好物',
  blocks: [
    pictureCard('card-travel', '带一本书，也带一支笔', '/Search?query%5BfrontCategoryId%5D=211'),
    goods('文具文创', some(21, 12, 'goods'), { large: true, all: true, author: false }),
    goods('茶与香', some(22, 9, 'goods'), { author: false }),
    goods('玩具', some(23, 9, 'goods'), { author: false }),
  ],
});

/** Blocks that have a page of their own elsewhere, here all on one page. */
const readingDay = (): Page => ({
  title: '读书日',
  blocks: [
    ...ranking().blocks,
    words('榜单之外，还有这些'),
    tabs(
      ['逛分类', '/category'],
      ['全部好书', '/activity/shop-goods'],
      ['看榜单', '/activity/ranking'],
      ['领礼包', '/activity/coupon-grab'],
    ),
    ...couponGrab().blocks,
    ...articlesPage().blocks,
  ],
});

const sign = (): Page => ({ title: '每日签到', blocks: [picture('sign-head', '', true)] });

/**
 * The country pages are spread in under their path names, such as `world-english`. Keys must stay
 * unique, since a later entry would silently replace an earlier one.
 */
export const activities: Record<string, () => Page> = {
  ranking,
  'shop-goods': shopGoods,
  'world-classics': worldClassics,
  ...Object.fromEntries(literatures.map(([title, path, category]) => [path, literature(title, category)])),
  children,
  classics,
  republic,
  deals: dealsPage,
  goods: goodsPage,
  coupons: couponCentre,
  'coupon-grab': couponGrab,
  'reading-day': readingDay,
  sign,
};
