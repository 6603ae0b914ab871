import { DAY_MS, HOUR_MS } from '../core/time';
import type { Item, Sku } from './records';

const without = (skus: Sku[], ...missing: string[]) =>
  skus.filter(({ values }) => !missing.includes(values.join(' ')));

/** Overrides by item name, which turn some items into the edge cases that the app must handle. */
export const specials: Record<string, (item: Item) => Partial<Item>> = {
  // Two choices: one combination doesn't exist, and one is sold out.
  布面精装手账本: ({ skus }) => ({
    skus: without(skus, '松绿 空白').map((sku) =>
      sku.values.join(' ') === '砖红 点阵' ? { ...sku, stock: 0 } : sku,
    ),
    commentCount: 200,
  }),
  '旅行本 牛皮封面': ({ skus }) => ({ skus: without(skus, '墨黑 点阵') }),
  '读书杯 句读': ({ skus }) => ({
    skus: skus.map((sku) => (sku.values[0] === '问号' ? { ...sku, enabled: false } : sku)),
  }),
  // Comments: none, one, two hundred.
  '扬鞭集 刘半农诗选': () => ({ commentCount: 0 }),
  尝试集: () => ({ commentCount: 1 }),
  小王子: ({ price }) => ({
    commentCount: 200,
    rating: 4.9,
    drop: { price: Math.round(price * 0.7), days: 2 },
  }),
  // A price drop that ends every hour, so that its end can be watched.
  草叶集: ({ price }) => ({ drop: { price: Math.round(price * 0.5), days: 1 / 24 } }),
  '山海经（手绘彩图本）': () => {
    const startAt = Math.floor(Date.now() / DAY_MS) * DAY_MS - 2 * DAY_MS;
    return {
      drop: undefined,
      publishedAt: startAt + 21 * DAY_MS,
      presale: { deposit: 2000, startAt, expiredAt: startAt + 14 * DAY_MS },
    };
  },
  // A presale that starts one to two hours after the server does.
  '新年礼盒 开卷': () => {
    const startAt = Math.ceil(Date.now() / HOUR_MS) * HOUR_MS + HOUR_MS;
    return { presale: { deposit: 3000, startAt, expiredAt: startAt + 10 * DAY_MS } };
  },
  // A presale without a deposit: the whole price is paid as the balance.
  榧木围棋套装: () => {
    const startAt = Math.floor(Date.now() / DAY_MS) * DAY_MS - DAY_MS;
    return { drop: undefined, presale: { deposit: 0, startAt, expiredAt: startAt + 10 * DAY_MS } };
  },
  乐府诗集选: () => ({ status: -1 }),
  端石小砚: ({ skus }) => ({ skus: skus.map((sku) => ({ ...sku, stock: 0 })) }),
  '石门集 朱湘诗选': ({ skus }) => ({ drop: undefined, skus: skus.map((sku) => ({ ...sku, stock: 0 })) }),
  囚绿记: ({ skus }) => ({ skus: skus.map((sku) => ({ ...sku, stock: 2 })) }),
};

/** The same kind of overrides, for ebooks. */
export const ebookSpecials: Record<string, (item: Item) => Partial<Item>> = {
  菜根谭: ({ skus }) => ({ price: 0, iosPrice: 0, skus: skus.map((sku) => ({ ...sku, price: 0 })) }),
  瓦尔登湖: () => ({ drop: { price: 600, days: 3 } }),
  // Its drop begins the day after tomorrow.
  猎人笔记: () => {
    const startAt = Math.ceil(Date.now() / DAY_MS) * DAY_MS + DAY_MS;
    return { plannedDrop: { price: 500, startAt, expiredAt: startAt + 3 * DAY_MS } };
  },
  // A presale that is paid in full now and readable next week. Same price on iOS.
  银河铁道之夜: ({ price }) => {
    const startAt = Math.floor(Date.now() / DAY_MS) * DAY_MS - DAY_MS;
    const expiredAt = startAt + 7 * DAY_MS;
    return { iosPrice: price, presale: { deposit: 0, startAt, expiredAt, downloadStartAt: expiredAt } };
  },
};
