import { lookUp } from '../core/lists';
import type { Item } from '../catalogue';
import { pictureOf } from '../catalogue/listed';
import { drawings, goodsIn } from '../pictures/goods';

/** Colours that goods come in. */
const colours: Record<string, string> = {
  雾蓝: '#6f8da3',
  砖红: '#a5452f',
  松绿: '#33594a',
  本白: '#e9dfc8',
  墨黑: '#2b2d30',
  姜黄: '#d39a2d',
};

export const variantPicture = (item: Item, value: string): string | undefined =>
  lookUp(colours, value) && drawings[item.drawing] ? `/picture/variant/${item.id}-${value}.png` : undefined;

/** The picture of a SKU in its colour, or else the item's picture. */
export const skuPicture = (item: Item, values: readonly string[]) =>
  values.map((value) => variantPicture(item, value)).find(Boolean) ?? pictureOf(item);

export function drawVariant(item: Item, value: string): string | undefined {
  const main = lookUp(colours, value);
  return main && drawings[item.drawing] && goodsIn(item, main, '#d9a13f');
}
