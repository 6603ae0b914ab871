/*
 * Builds the answer behind an item's page: the item with its SKUs and attributes, the selected SKU
 * and its stock in the buyer's region, the running activity, the series and a related item.
 * detailAnswer gathers all of it and leaves the larger sections to the small functions above it.
 * The code here changes no catalogue item: where a price has to differ, a copy is passed on.
 * Descriptions and chapter titles are escaped before they become HTML.
 */
import type {
  Attribute,
  AttributeGroup,
  DetailSection,
  ItemAnswer,
  SkuActivity,
} from '../../src/item/records';
import { stockLeft, authorsOf, findItem, lowestPrice, type Item, type Sku } from '../catalogue';
import { activityOf } from '../catalogue/activities';
import { listed } from '../catalogue/listed';
import { escaped } from '../core/html';
import { activitiesOfItem } from '../coupons/goods';
import { directoryOf } from '../ebooks/contents';
import { helpActivityOf } from '../friend-help/routes';
import { variantPicture } from './variants';

/** The app's root category ids: 1 books, 2 goods, 10 courses, 11 and 12 gift cards, 100 partner's goods. */
const roots: Record<Item['type'], number> = { 1: 2, 2: 1, 3: 1, 4: 100, 5: 10, 6: 11, 7: 12 };
export const rootOf = ({ type }: Item) => roots[type];

/** Tea ware is too fragile to ship to the farthest regions. */
export const farProvinces = [540000, 650000];
/**
 * Gives 0 for a missing or disabled SKU, and for goods in categories 2200 to 2299 when the
 * province is a far one. A province that isn't a number matches no far province, so the ordinary
 * stock counts.
 */
export function stockIn(item: Item, sku: Sku | undefined, provinceId: number): number {
  if (!sku?.enabled) return 0;
  return item.type === 1 &&
    item.categoryId >= 2200 &&
    item.categoryId < 2300 &&
    farProvinces.includes(provinceId)
    ? 0
    : stockLeft(sku);
}

const paragraphs = (text: string, perParagraph = 2) => {
  // The lookbehind splits after the punctuation, so each sentence keeps its own mark.
  const sentences = text.split(/(?<=[。？！])/);
  // Only indexes divisible by perParagraph start a paragraph: five sentences taken two at a time
  // start at 0, 2 and 4, and the last stands alone.
  const rows = sentences.flatMap((_, at) =>
    at % perParagraph ? [] : [`<p>${escaped(sentences.slice(at, at + perParagraph).join(''))}</p>`],
  );
  return rows.join('');
};
const picture = (address: string) => `<img src="${address}" alt="">`;

/** Laid out for a page 750 wide, as shops often write their texts. */
const careNotes = `<div style="width:750px;padding:0 15px"><p>收到后请先拆封检查。如有破损，请保留包装并在48小时内联系客服，我们承担往返运费。</p>
<table width="750" border="1" cellspacing="0" cellpadding="6"><tr><th>材质</th><th>日常清洁</th><th>存放</th><th>避免</th><th>保修</th></tr>
<tr><td>木、竹</td><td>软布干擦</td><td>阴凉通风处</td><td>暴晒、浸水</td><td>一年</td></tr>
<tr><td>瓷、陶</td><td>温水与海绵</td><td>单独垫放</td><td>骤冷骤热</td><td>不保修</td></tr></table></div>`;

function detailOf(item: Item): DetailSection[] {
  const isBook = item.type === 2 || item.type === 3;
  const story = {
    title: isBook ? '内容简介' : item.courseType ? '课程介绍' : '商品介绍',
    content: paragraphs(item.description),
  };
  if (item.courseType) return [story];
  if (!isBook)
    return [
      story,
      {
        title: '实物展示',
        content: [2, 3].map((number) => picture(`/picture/photo/${item.id}-${number}.png`)).join('<br>'),
      },
      { title: '售后与保养', content: careNotes },
    ];
  // An item without chapters yields an empty text, which leaves the whole section out below.
  const contents = item.contents.map((chapter) => `<p>${escaped(chapter)}</p>`).join('');
  return [
    story,
    ...(contents ? [{ title: '目录', content: contents }] : []),
    {
      title: '书页试读',
      content: [1, 3, 4].map((number) => picture(`/picture/spread/${item.id}-${number}.png`)).join('<br>'),
    },
  ];
}

/**
 * Only undefined drops a row. An empty text would leave a name without a value, so callers turn
 * fields that may be empty into undefined first.
 */
const group = (name: string, rows: [string, string | undefined][]): AttributeGroup => ({
  group: name,
  otherAttributes: rows.flatMap(([attrKey, attrVal]): Attribute[] =>
    attrVal === undefined ? [] : [{ attrKey, attrVal, group: name }],
  ),
});

/**
 * Prices are in hundredths of a yuan, so a book is a hardcover above ¥60, and one at exactly 6000
 * is still a paperback.
 */
const bindingOf = ({ listPrice }: Item) => (listPrice > 6000 ? '精装' : '平装');

function attributesOf(item: Item): AttributeGroup[] {
  // toISOString counts in UTC and throws on an invalid date, so publishedAt must be a valid one.
  // The first seven characters are the year and month.
  const month = new Date(item.publishedAt).toISOString().slice(0, 7);
  if (item.type === 2 || item.type === 3)
    return [
      group('BASIC', [
        ['作者', authorsOf(item).join(' ')],
        ['译者', item.translator || undefined],
        ['出版社', item.publisher],
      ]),
      group('DEFAULT', [
        ['出版时间', month],
        ['定价', `¥${(item.listPrice / 100).toFixed(2)}`],
        ['开本', item.type === 2 ? '32开' : undefined],
        ['包装', item.type === 2 ? bindingOf(item) : undefined],
      ]),
    ];
  return [
    group('BASIC', [[item.courseType ? '作者' : '品牌', item.author || item.publisher]]),
    group('DEFAULT', [
      ['birthday', month],
      ['规格', item.spec || undefined],
      ['课时', item.lessons ? `${item.lessons}讲` : undefined],
      ['origin', item.type === 1 ? '中国' : undefined],
    ]),
  ];
}

function relationOf({ series }: Item): ItemAnswer['itemRelation'] {
  return (
    series && {
      itemRelationIndex: { name: series.name },
      itemRelationDetails: series.members.map(({ itemId, alias }, at) => ({
        id: itemId * 10 + at,
        itemId,
        itemName: findItem(itemId)?.name,
        alias,
      })),
    }
  );
}

const activityFor = (item: Item, now: number): SkuActivity => {
  const activity = activityOf(item, now);
  if (!activity) return {};
  const { price, deposit, downloadStartAt, ...record } = activity;
  const extra = { ...(deposit ? { deposit } : {}), ...(downloadStartAt ? { downloadStartAt } : {}) };
  // A deposit of 0 makes a free reservation but a missing deposit doesn't, hence the strict
  // comparison. The 0 itself is left out of `extra`, which takes only non-zero deposits.
  const isReservation = deposit === 0 && !downloadStartAt;
  return {
    activity: { ...record, extra, ...(isReservation && { subCode: 'freeOrder' }) },
    activityPrice: price,
  };
};

/** An ebook or a course at the App Store's price. */
export const atIosPrice = (item: Item): Item => {
  // In the copy every SKU gets the same price, and the catalogue's item stays as it was. Without
  // an App Store price the item itself comes back.
  const { iosPrice: price, skus } = item;
  return price ? { ...item, price, skus: skus.map((sku) => ({ ...sku, price })) } : item;
};

/** The item page's data, for one SKU in one region. */
export function detailAnswer(item: Item, skuId: number, provinceId: number): ItemAnswer {
  // One moment for the whole answer, so the activity and the listing are judged at the same time
  // even when a sale is just starting or ending.
  const now = Date.now();
  const { skus } = item;
  // The page shows the selected option for a book in a series, so a book without options gets its binding as one.
  const binding =
    item.type === 2 && item.series && !item.choices.length
      ? { name: '装帧', values: [bindingOf(item)] }
      : undefined;
  // SKU values are matched to these choices by index further down. The made-up option has one
  // value, so it pairs with choice 0.
  const choices = binding ? [binding] : item.choices;
  const inStock = skus.find((sku) => stockIn(item, sku, provinceId) > 0);
  // The requested SKU wins even when sold out. Otherwise it's the first with stock in this region,
  // then the first enabled, then the first of all. An id that isn't a number matches none and so
  // takes the fallbacks.
  const sku =
    skus.find(({ id }) => id === skuId) ?? inStock ?? skus.find(({ enabled }) => enabled) ?? skus[0];
  const related = item.relatedId ? findItem(item.relatedId) : undefined;
  const { mainImage, advertise, tagList } = listed(item, now);
  return {
    currentTime: now,
    fullItemDTO: {
      item: {
        id: item.id,
        name: item.name,
        mainImage,
        images: item.courseType ? [] : [2, 3].map((number) => `/picture/item/${item.id}-${number}.png`),
        advertise,
        lowPrice: lowestPrice(item),
        status: item.status,
        businessType: item.type,
        itemCode: item.code,
        shopId: item.shopId,
        categoryId: item.categoryId,
        extra: {
          courseType: item.courseType,
          author: item.author,
          publisherId: item.shopId,
          ...(item.courseType && {
            docentImage: `/picture/avatar/${item.id % 400}.png`,
            docentBrief: `${item.author}，${item.publisher}主讲老师。${item.description}`,
            reminder: `<p>配套讲义与书单随课更新。</p>`,
          }),
        },
        otherAttributes: attributesOf(item),
        skuAttributes: choices.map(({ name, values }) => ({
          attrKey: name,
          skuAttributes: values.map((value) => {
            // Without a picture for this value, `showImage` is false and the `image` key is
            // absent.
            const image = variantPicture(item, value);
            return { attrKey: name, attrVal: value, showImage: !!image, ...(image && { image }) };
          }),
        })),
        tagList,
      },
      itemDetail: { wapDetail: detailOf(item) },
      skus: skus.map(({ id, values, price, stock, enabled }) => ({
        id,
        attributes: (binding?.values ?? values).map((attrVal, at) => ({
          attrKey: choices[at]!.name,
          attrVal,
        })),
        price,
        stockQuantity: stock,
        enable: enabled,
        extraPrice: { originalPrice: item.type < 6 ? item.listPrice : null },
      })),
    },
    selectedSkuId: sku?.id,
    selectedSkuStock: stockIn(item, sku, provinceId),
    activityForSku: activityFor(item, now),
    activities: { ...activitiesOfItem(item), ...helpActivityOf(item) },
    itemRelation: relationOf(item),
    rootCategoryId: rootOf(item),
    ebook: item.type === 3,
    ...(item.type === 3 && { directory: directoryOf(item), downloadStartAt: item.presale?.downloadStartAt }),
    iosPrice: item.iosPrice ?? null,
    ...(related?.status === 1 && {
      relationItemId: related.id,
      relationCount: 1,
      relationItemPrice: related.price,
      relationItemIosPrice: related.iosPrice ?? null,
    }),
  };
}
