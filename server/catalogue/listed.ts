import { lowestPrice } from '.';
import { activityOf, dropPriceOf } from './activities';
import type { Item } from './records';

export const pictureOf = (item: Item) => `/picture/item/${item.id}.png`;

/** An item as a list row, for search results, recommendations and designed sections. */
export function listed(item: Item, now = Date.now()) {
  const activity = activityOf(item, now);
  const lowPrice = lowestPrice(item);
  return {
    id: item.id,
    itemId: item.id,
    name: item.name,
    itemName: item.name,
    mainImage: pictureOf(item),
    itemImageUrl: pictureOf(item),
    lowPrice,
    highPrice: Math.max(...item.skus.map(({ price }) => price)),
    iosPrice: item.iosPrice ?? null,
    discountPrice: dropPriceOf(item, now) ?? null,
    author: item.author,
    advertise: item.hook,
    docentName: item.courseType ? item.author : '',
    courseType: item.courseType,
    businessType: item.type,
    shopId: item.shopId,
    // Category 9 marks an ebook in the older lists.
    categoryIds: item.type === 3 ? [9, item.categoryId] : [item.categoryId],
    tagList: item.tag ? [{ type: 'STOCK', value: item.tag.colour, name: item.tag.text }] : [],
    extra: { author: item.author, courseType: item.courseType },
    otherAttributeMap: {
      BASIC: { ...(item.author && { 作者: { attrVal: item.author } }), 出版社: { attrVal: item.publisher } },
    },
    activities: activity
      ? [
          {
            activityId: activity.id,
            code: activity.code,
            tag: activity.label,
            startAt: activity.startAt,
            expiredAt: activity.expiredAt,
            discountPrice: activity.price,
          },
        ]
      : [],
  };
}
type ListedItem = ReturnType<typeof listed>;

/** For lists that show only one price: `lowPrice` is the current, discounted price, on iOS too. */
export function listedWithPrice(item: Item): ListedItem {
  const row = listed(item);
  return row.discountPrice === null ? row : { ...row, lowPrice: row.discountPrice, iosPrice: null };
}
