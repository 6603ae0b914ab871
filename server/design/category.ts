/*
 * Prepares the catalogue's categories for the two category pages. The tree of names and the
 * settings for order and slides are built once, when the module loads, and both pages share them.
 * The two structures are matched by the top category's id. The second page extends copies of the
 * settings with editors' links, so the first page doesn't get them.
 */
import { categories, type Category } from '../catalogue';
import { banner, bannerImage } from './blocks';
import { block, framed, type Page } from './page';

/**
 * The lowest level has no children and is the only one with a logo.
 */
const thirdLevel = ({ id, name }: Category) => ({
  current: { id, name, logo: `/picture/category/${id}.png` },
});

const tree = categories.map((first) => ({
  current: { id: first.id, name: first.name },
  children: first.children.map((second) => ({
    current: { id: second.id, name: second.name },
    children: second.children.map(thirdLevel),
  })),
}));

/** The display order of the categories. */
const order = [13, 11, 12, 16, 17, 14, 15, 18, 21, 22, 23, 24, 25];

/**
 * The image address is given twice, as `url` and, through `bannerImage`, as `src`.
 */
const slide = (name: string, link: string) => ({ url: banner(name), ...bannerImage(name, link) });
const search = (id: number) => `/Search?query%5BfrontCategoryId%5D=${id}`;

/**
 * Order counts from 1: category 13 gets 1 and 11 gets 2. An id absent from the display order would
 * get 0, as `indexOf` returns -1.
 */
const settings = categories.map(({ id }) => ({
  id,
  order: order.indexOf(id) + 1,
  carousel: {
    carouselItems: [
      slide(`category-${id}`, search(id)),
      // Two categories have several slides.
      ...(id === 11 ? [slide('category-14', search(14)), slide('category-15', search(15))] : []),
      ...(id === 16 ? [slide('category-23', search(23))] : []),
    ],
  },
}));

export const categoryPage = (): Page => ({
  title: '分类',
  blocks: [block('category', { height: 100, categorySorted: settings }, tree)],
});

/** The same category tree inside a scrolling page, with links set by the editors. */
export const allCategoriesPage = (): Page => ({
  title: '逛书店',
  blocks: [
    framed(
      {},
      block(
        'categorywu',
        {
          height: 100,
          categorySorted: settings.map((setting) => ({
            ...setting,
            EditCategory: {
              secondName: '编辑推荐',
              items: [
                { src: '/picture/icon/rank.png', name: '榜单', link: '/activity/ranking' },
                { src: '/picture/icon/coupon.png', name: '领券', link: '/activity/coupons' },
                { src: '/picture/icon/ebook.png', name: '电子书', link: '/e-book' },
              ],
            },
          })),
        },
        tree,
      ),
    ),
  ],
});
