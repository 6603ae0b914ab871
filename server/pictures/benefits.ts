/*
 * Draws level medals, coupons, a tile and a page background as SVG fragments. The medal and coupon
 * functions look up their data by number and return undefined for an unknown one, leaving the
 * answer to the caller; the tile and the background are strings built once at load. The fragments
 * have no outer svg element, so the caller has to wrap them in one of the right size.
 */
import { findActivity, labelOf } from '../coupons/activities';
import { levels } from '../members/levels';
import { line, mix, sans } from './draw';

const medalColours = ['#b08d6a', '#6fa392', '#6a86b8', '#a06fb0', '#d9a441'];

/** A level's medal, 200 by 200. */
export function levelPicture(level: number): string | undefined {
  // Levels count from 1, so 0 and 6 fall outside the five colours and give undefined.
  const colour = medalColours[level - 1];
  if (!colour) return undefined;
  const dark = mix(colour, '#000000', 0.3);
  // A square looks the same after 90 degrees, so three of them 30 degrees apart make an even star
  // of twelve corners.
  const petals = [0, 30, 60].map(
    (angle) => `<rect x="30" y="30" width="140" height="140" rx="26" transform="rotate(${angle} 100 100)"/>`,
  );
  return (
    `<g fill="${mix(colour, '#ffffff', 0.45)}">${petals.join('')}</g><circle cx="100" cy="100" r="68" fill="${dark}"/><circle cx="100" cy="100" r="60" fill="${colour}" stroke="#fff" stroke-opacity=".6" stroke-width="2"/>` +
    line(levels[level - 1]!.name, 100, 116, { size: 44, fill: '#fff', weight: 700, anchor: 'middle' })
  );
}

const RED = '#c62f2e';

/** A coupon's picture: its value, with its conditions beside or below. */
export function couponPicture(id: number, width: number, height: number): string | undefined {
  const one = findActivity(id);
  if (!one) return undefined;
  // 折 counts the tenths of the price still to pay, so a percent of 85 reads 8.5折.
  const worth = 'fee' in one.rule ? `¥${one.rule.discount}` : `${one.rule.percent / 10}折`;
  const type = { font: sans, weight: 700, anchor: 'middle' } as const;
  const paper = `<rect x="5" y="5" width="${width - 10}" height="${height - 10}" rx="16" fill="#fff4ea" stroke="#f0c9b0" stroke-width="2"/>`;
  // At 176 by 160 the ratio is 1.1 and the text is stacked. These heights are fixed, and the bar
  // ends at 144.
  if (width < height * 1.5)
    return (
      paper +
      line(worth, width / 2, 62, { ...type, size: 48, fill: RED }) +
      line(one.name, width / 2, 96, { ...type, size: 22, fill: '#7a4a32', weight: 400 }) +
      `<rect x="22" y="110" width="${width - 44}" height="34" rx="17" fill="${RED}"/>` +
      line(labelOf(one), width / 2, 134, { ...type, size: 20, fill: '#fff' })
    );
  const cut = width * 0.38;
  const text = { font: sans, size: Math.min(width / 14, 36), fill: '#7a4a32' };
  return (
    paper +
    `<path d="M${cut} 22V${height - 22}" stroke="#e0ad8c" stroke-width="2" stroke-dasharray="6 6"/>` +
    line(worth, cut / 2 + 3, height / 2 + height * 0.12, { ...type, size: height * 0.33, fill: RED }) +
    line(labelOf(one), cut + 24, height / 2 - 6, { ...text, weight: 700 }) +
    line(one.scope.text, cut + 24, height / 2 + text.size, { ...text, size: text.size * 0.72 })
  );
}

/** The tile beside a row of coupons, 176 by 160. */
export const couponTilePicture =
  `<rect x="5" y="5" width="166" height="150" rx="16" fill="${RED}"/>` +
  ['书友', '礼包 ›']
    .map((text, at) =>
      line(text, 88, 72 + at * 44, { size: 36, fill: '#fff', weight: 700, anchor: 'middle' }),
    )
    .join('');

/** The background of the coupon grab page, 750 by 1500. */
export const grabPicture =
  `<linearGradient id="g" x2="0" y2="1"><stop stop-color="#a32423"/><stop offset="1" stop-color="#e0633f"/></linearGradient><rect width="750" height="1500" fill="url(#g)"/>` +
  Array.from({ length: 36 }, (_, at) => {
    // Multiplying and taking the remainder scatters the dots without random numbers, so the
    // background is the same after each start. Dot 4 lands at 94, 88 with radius 4.
    const [x, y, size] = [(at * 211) % 750, (at * 397) % 1500, 4 + ((at * 7) % 14)];
    return `<circle cx="${x}" cy="${y}" r="${size}" fill="#ffd98a" opacity=".${1 + (at % 3)}"/>`;
  }).join('');
