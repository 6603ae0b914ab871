import type { Item } from '../catalogue';
import { desk } from '../pictures/goods/desk';
import { home } from '../pictures/goods/home';
import { play } from '../pictures/goods/play';
import { r } from '../pictures/goods/shapes';
import { mix } from '../pictures/draw';

/** Colours that goods come in. */
const colours: Record<string, string> = {
  雾蓝: '#6f8da3',
  砖红: '#a5452f',
  松绿: '#33594a',
  本白: '#e9dfc8',
  墨黑: '#2b2d30',
  姜黄: '#d39a2d',
};
const drawings = { ...desk, ...home, ...play };

export const variantPicture = (item: Item, value: string): string | undefined =>
  colours[value] && drawings[item.drawing] ? `/picture/variant/${item.id}-${value}.png` : undefined;

/** The thing in the colour that is chosen: 800 by 800. */
export function drawVariant(item: Item, value: string): string | undefined {
  const main = colours[value];
  const draw = drawings[item.drawing];
  if (!main || !draw) return undefined;
  const tones = {
    main,
    dark: mix(main, '#000000', 0.35),
    light: mix(main, '#ffffff', 0.45),
    accent: '#d9a13f',
    ground: '#f8f3e8',
  };
  return (
    r(0, 0, 800, 800, mix(main, '#f8f5ef', 0.91)) +
    `<g transform="translate(-92 -108) scale(1.23)">${draw(tones, item.name)}</g>`
  );
}
