/*
 * Assembles the shop's front page as one ordered list of blocks. Its items come from three
 * sources: names picked by hand, the pickers in `choices`, which rank or select from the
 * catalogue, and `recommendedFor`, cut to 40 entries. Helpers from `blocks` shape the usual
 * sections, and components without a helper here go through `block` and get their card style from
 * `framed`. Nothing is kept between calls, so each build reads the catalogue and announcements
 * anew.
 */
import { formatDate } from '../../src/base/time';
import { announcements } from '../articles/announcements';
import { itemNamed } from '../catalogue';
import { recommendedFor } from '../recommendations/routes';
import {
  banner,
  buttons,
  card,
  carousel,
  deals,
  goods,
  guess,
  bannerImage,
  listOf,
  picture,
  pictureCard,
  shelf,
  strip,
  titleBar,
  words,
} from './blocks';
import { discounted, liked, named, newest, some } from './choices';
import { block, framed, type Page } from './page';

/**
 * The array order is the order of the page, and it also decides the ids that `toPageData` gives
 * out. Blocks of one component are numbered from the top, so inserting one above another of its
 * kind renumbers the later one and changes the design hash.
 */
export function home(): Page {
  // Read at each build rather than at load, because both ends of the `second-floor` range use it:
  // the range runs from 06:00:00 to 23:59:59 of the day on which the page was built.
  const today = formatDate(Date.now(), 'Y-M-D');
  // Search links keep their brackets percent-encoded: `query%5BfrontCategoryId%5D=112` stands for
  // `query[frontCategoryId]=112`. The design test looks for the encoded form, so a category link
  // written with plain brackets would go unchecked.
  return {
    title: 'Norvel书店',
    share: {
      shareTitle: 'Norvel书店',
      shareSubTitle: '老街上的书店，开在手机里',
      shareImg: banner('home-classics'),
    },
    blocks: [
      carousel(168, [
        ['home-classics', '/activity/classics'],
        ['home-world', '/activity/world-classics'],
        ['home-children', '/activity/children'],
        ['home-poetry', '/Search?query%5BfrontCategoryId%5D=112'],
      ]),
      buttons([
        ['全部分类', 'all', '/category'],
        ['电子书', 'ebook', '/e-book'],
        ['听名家讲', 'listen', '/knowledge-payment-index'],
        ['书店榜单', 'rank', '/activity/ranking'],
        ['书房好物', 'goods', '/activity/goods'],
        ['领券中心', 'coupon', '/activity/coupons'],
        ['会员中心', 'member', '/membercenter'],
        ['礼品卡', 'card', '/shoppingCard/index'],
        ['家庭图书馆', 'home', '/family-library'],
        ['亲子共读', 'kids', '/activity/children'],
      ]),
      framed(
        card,
        block(
          'announcement',
          {
            iconImg: { src: '/picture/news.png' },
            fontColor: '#5b5b5b',
            sliderInterval: 2,
            moreUrl: '/articles',
          },
          announcements.slice(0, 5).map(({ id, title }) => ({ id, title })),
        ),
      ),
      deals('限时特惠', discounted(12), '/activity/deals'),
      framed(
        card,
        block('layout', {
          height: 190,
          structure: 'y',
          data: {
            proportion: '1:1',
            children: [
              {
                proportion: '1',
                images: [bannerImage('cell-modern', '/Search?keyword=%E9%B2%81%E8%BF%85')],
              },
              {
                proportion: '1:1',
                images: [
                  bannerImage('cell-tea', '/Search?query%5BfrontCategoryId%5D=221'),
                  bannerImage('cell-goods', '/activity/goods'),
                ],
              },
            ],
          },
        }),
      ),
      goods('新书速递', newest(18), { more: '/Search?sort=30', picture: true }),
      shelf('novels'),
      titleBar(
        itemNamed('浮生六记', 2),
        '编辑今天在读',
        '浮生六记：一对平常夫妻的闲情',
        '去看看',
        `/items/${itemNamed('浮生六记', 2).id}`,
      ),
      strip('随身的电子书', liked(12, 3), '/e-book'),
      framed(
        card,
        block('second-floor', {
          range: [`${today} 06:00:00`, `${today} 23:59:59`],
          openImg: bannerImage('second-open'),
          closeImg: bannerImage('second-closed'),
          link: '/e-book',
        }),
      ),
      goods('给孩子的书架', some(16, 8, 'home'), { more: '/activity/children', large: true, rows: 1 }),
      picture('topic-shanghai', '/activity/republic'),
      listOf('本周热读', liked(5), '/activity/ranking'),
      pictureCard('card-history', '读史，读人：从太史公到吕思勉', '/Search?query%5BfrontCategoryId%5D=14'),
      goods(
        '书房好物',
        named('胡桃木钢笔 F尖,布面精装手账本,白瓷盖碗 青花缠枝,帆布书袋 读书人,大豆蜡烛 旧书店,布偶 小狐狸'),
        {
          more: '/activity/goods',
          author: false,
        },
      ),
      framed({ marginTop: '18px' }, words('— 开卷有益 —')),
      guess('猜你喜欢', recommendedFor('home').slice(0, 40)),
    ],
  };
}
