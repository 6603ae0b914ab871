/*
 * Draws goods and courses in colours chosen by item id. Goods find a drawing function by name and
 * give it tones mixed from one main colour; courses lay their title over a scene that can also be
 * used alone. The choices come from stable random numbers, so an item looks the same on each
 * request.
 */
import { stableRandom, type Item } from '../catalogue';
import { line, mix, serif } from './draw';
import { desk } from './goods/desk';
import { home } from './goods/home';
import { play } from './goods/play';
import { r, type Tones } from './goods/shapes';
import { palette } from './palettes';
import { scenes } from './scenes';

/**
 * A name used in more than one group takes the drawing of the last group spread here.
 */
export const drawings = { ...desk, ...home, ...play };

/** The item in the given colour on a plain background, 800 by 800. */
export function goodsIn(item: Item, main: string, accent: string): string {
  // An item whose drawing name is unknown is shown as the gift.
  const draw = drawings[item.drawing] ?? drawings.gift!;
  const tones: Tones = {
    main,
    dark: mix(main, '#000000', 0.35),
    light: mix(main, '#ffffff', 0.45),
    accent,
    ground: '#f8f3e8',
  };
  // Scaling moves the centre from 400 to 492, and the shift brings it back to 400 across and 384
  // down, so the drawing grows in place and sits slightly high.
  return (
    r(0, 0, 800, 800, mix(main, '#f8f5ef', 0.91)) +
    `<g transform="translate(-92 -108) scale(1.23)">${draw(tones, item.name)}</g>`
  );
}

export function goodsPicture(item: Item): string {
  const names =
    item.drawing === 'card'
      ? ['brick', 'pine', 'indigo', 'plum', 'sea', 'wine']
      : ['indigo', 'pine', 'clay', 'sea', 'plum', 'brick', 'mustard', 'wine'];
  const { ground, accent } = palette(names[Math.floor(stableRandom(item.id, 'tones') * names.length)]!);
  return goodsIn(item, ground, accent);
}

/** A course's wide picture with its title, as the player shows it. */
export function coursePicture(item: Item): string {
  const { colours, view } = courseView(item);
  const [first = '', ...rest] = item.name.split(' ');
  // Up to six characters are set at 92; eight are reduced to 80 to stay within 640.
  const size = Math.min(92, 640 / first.length);
  // The scene is placed before the gradient and the text after it, so the ground colour hides the
  // scene's left edge and the title stays readable.
  return (
    r(0, 0, 1000, 584, colours.ground) +
    `<svg x="440" width="560" height="584">${view}</svg>` +
    `<linearGradient id="f"><stop offset=".4" stop-color="${colours.ground}"/><stop offset=".78" stop-color="${colours.ground}" stop-opacity="0"/></linearGradient>${r(0, 0, 1000, 584, 'url(#f)')}` +
    line(first, 64, 250, { size, fill: colours.ink, weight: 700, font: serif }) +
    line(rest.join(' '), 66, 316, { size: 38, fill: colours.ink, opacity: 0.85 }) +
    r(66, 366, 56, 5, colours.accent) +
    line(`${item.author} 主讲`, 66, 430, { size: 32, fill: colours.ink, opacity: 0.9 }) +
    line(`共${item.lessons}讲`, 66, 480, { size: 28, fill: colours.accent })
  );
}

/** A course's picture without text, 560 by 584. The players show it in a circle. */
export function courseView(item: Item) {
  const names = ['indigo', 'pine', 'wine', 'sea', 'plum', 'soot'];
  const colours = palette(names[Math.floor(stableRandom(item.id, 'course') * names.length)]!);
  const all = Object.values(scenes);
  let turns = 0;
  // The choice is an index into the scenes in their declared order, so adding or moving a scene
  // can change existing courses.
  const scene = all[Math.floor(stableRandom(item.id, 'scene') * all.length)]!;
  return {
    colours,
    view:
      r(0, 0, 560, 584, colours.ground) +
      scene(560, 584, colours, () => stableRandom(item.id, `course ${turns++}`)),
  };
}
