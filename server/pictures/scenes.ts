/*
 * Turns a size, four colours and a source of random numbers into SVG markup for decorative scenes.
 * Small helpers produce single elements, and a scene joins them in painting order, so whatever
 * comes later covers what came before. The result has neither an svg element nor a background; the
 * caller adds both. Distances are shares of the width, the height or the shorter side, which lets
 * one scene fit different formats. Random values are taken in sequence, so adding, removing or
 * moving one draw changes all that is drawn after it.
 */
import { mix, p } from './draw';

/** A picture's four colours: background, text, a bright accent and a muted tone. */
export interface Palette {
  ground: string;
  ink: string;
  accent: string;
  soft: string;
}

/** Draws a scene that fills the given size. `random` gives the same sequence for the same book. */
type Scene = (width: number, height: number, colours: Palette, random: () => number) => string;

/**
 * Outlines hilly ground as one closed shape, filled down to bottom. The width is cut into equal
 * steps with one curve each: at width 750 and 5 steps the curves end at 150, 300 and so on, with
 * their control points halfway, at 75, 225 and so on. It uses 1 + 2 × steps random values.
 */
const ridge = (w: number, base: number, rise: number, bottom: number, random: () => number, steps = 5) => {
  const step = w / steps;
  let path = p`M0 ${bottom}V${base - rise * random()}`;
  for (let i = 1; i <= steps; i++) {
    // This is a control point, which the curve bends towards but does not reach, so it may lie up
    // to 1.1 × rise above base for values below 1. The end points stay within half the rise, which
    // leaves dips between the hills.
    const peak = base - rise * (0.2 + random() * 0.9);
    path += p`Q${(i - 0.5) * step} ${peak} ${i * step} ${base - rise * random() * 0.5}`;
  }
  return `${path}V${p`${bottom}`}Z`;
};

const disc = (x: number, y: number, r: number, fill: string, more = '') =>
  `<circle cx="${Math.round(x)}" cy="${Math.round(y)}" r="${Math.round(r)}" fill="${fill}"${more}/>`;
const shape = (d: string, fill: string, more = '') => `<path d="${d}" fill="${fill}"${more}/>`;
/**
 * Anything passed in more replaces the round line ends and is not added to them. The dashes in
 * bamboo depend on this.
 */
const stroke = (d: string, colour: string, width: number, more = '') =>
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${Math.round(width * 10) / 10}"${more || ' stroke-linecap="round"'}/>`;

const birds = (x: number, y: number, size: number, colour: string, count = 3) =>
  Array.from({ length: count }, (_, i) => {
    // Birds go to the right, the odd ones lower, and shrink by 0.15 of the size each: 1, 0.85,
    // 0.7. From an eighth bird on, the factor would be negative.
    const [bx, by, s] = [x + i * size * 2.1, y + (i % 2) * size * 0.9 - i * 3, size * (1 - i * 0.15)];
    return stroke(
      p`M${bx - s} ${by - s * 0.3}Q${bx - s * 0.4} ${by - s * 0.6} ${bx} ${by}Q${bx + s * 0.4} ${by - s * 0.6} ${bx + s} ${by - s * 0.3}`,
      colour,
      s * 0.14,
    );
  }).join('');

const hills: Scene = (w, h, c, random) => {
  // Kept in a variable because the birds are placed relative to the sun.
  const sunX = w * (0.25 + random() * 0.5);
  // The sun comes first so that the hills can cover it. The three ridges run from back to front:
  // their bases sink from 0.58 to 0.74 and 0.9 of the height while their rise shrinks.
  return (
    disc(sunX, h * 0.3, Math.min(w, h) * 0.13, c.accent) +
    [0.3, 0.55, 0.8]
      .map((share, i) =>
        shape(
          ridge(w, h * (0.58 + i * 0.16), h * (0.34 - i * 0.08), h, random, 4 + i),
          mix(c.ground, c.ink, share * 0.85),
        ),
      )
      .join('') +
    birds(sunX + w * 0.14, h * 0.2, w * 0.028, c.ink)
  );
};

const waves = (w: number, top: number, bottom: number, colour: string, step: number, width: number) => {
  let all = '';
  // Rows lie half a step apart, and odd rows start one step further left, so that their crests
  // fall between those of the row above. The step must be positive, or neither loop would end.
  for (let y = top, row = 0; y < bottom; y += step * 0.5, row++) {
    let path = p`M${(row % 2) * -step} ${y}`;
    // Each arc is two steps wide; running past w fills the right edge in shifted rows too.
    for (let x = (row % 2) * -step; x < w + step; x += step * 2)
      path += p`q${step} ${-step * 0.7} ${step * 2} 0`;
    all += path;
  }
  return stroke(all, colour, width);
};

const sea: Scene = (w, h, c, random) => {
  const x = w * (0.35 + random() * 0.3);
  const y = h * 0.56;
  const s = Math.min(w, h) * 0.2;
  // The water is painted after the hull and hides its lowest part. At 750 by 500, s is 100: the
  // hull reaches from 280 to 316 and the water starts at 305.
  return (
    disc(w * (0.2 + random() * 0.6), h * 0.24, s * 0.55, c.accent) +
    shape(p`M${x} ${y - s * 1.6}L${x + s * 0.95} ${y - s * 0.15}H${x}Z`, mix(c.ground, c.ink, 0.12)) +
    shape(p`M${x - s * 0.08} ${y - s * 1.3}L${x - s * 0.7} ${y - s * 0.15}H${x - s * 0.08}Z`, c.soft) +
    shape(p`M${x - s} ${y}H${x + s * 1.15}L${x + s * 0.75} ${y + s * 0.36}H${x - s * 0.6}Z`, c.ink) +
    shape(p`M0 ${y + s * 0.25}H${w}V${h}H0Z`, mix(c.ground, c.ink, 0.62)) +
    waves(w, y + s * 0.55, h, mix(c.ground, c.ink, 0.3), w * 0.07, w * 0.005)
  );
};

/**
 * Five steps of 1.2566 radians make a full turn, and sine for x with minus cosine for y puts the
 * first petal straight up. Neighbouring petals are about 1.18 r apart and 1.44 r wide, so they
 * overlap into a closed ring, and the heart is painted over them.
 */
const blossom = (x: number, y: number, r: number, petal: string, heart: string) =>
  [0, 1, 2, 3, 4]
    .map((i) => disc(x + Math.sin(i * 1.2566) * r, y - Math.cos(i * 1.2566) * r, r * 0.72, petal))
    .join('') + disc(x, y, r * 0.34, heart);

const branch: Scene = (w, h, c, random) => {
  // The only random value here: it bends the first half of the main branch. The T command mirrors
  // that control point, so the second half answers the bend.
  const bend = h * (0.35 + random() * 0.2);
  const r = Math.min(w, h) * 0.035;
  // Each entry holds x and y as shares of the picture, then a factor for the blossom's size. The
  // positions are fixed and do not follow the bend.
  const points: [number, number, number][] = [
    [0.26, 0.62, 1.3],
    [0.4, 0.44, 1],
    [0.55, 0.5, 1.5],
    [0.62, 0.27, 1],
    [0.78, 0.36, 1.2],
    [0.86, 0.16, 0.9],
    [0.47, 0.24, 0.7],
  ];
  return (
    disc(w * 0.72, h * 0.3, Math.min(w, h) * 0.24, mix(c.ground, c.soft, 0.55)) +
    stroke(
      p`M${-w * 0.05} ${h * 0.95}Q${w * 0.2} ${bend + h * 0.1} ${w * 0.52} ${h * 0.48}T${w * 0.95} ${h * 0.12}`,
      c.ink,
      w * 0.018,
    ) +
    stroke(
      p`M${w * 0.34} ${h * 0.6}Q${w * 0.4} ${h * 0.4} ${w * 0.48} ${h * 0.22}M${w * 0.55} ${h * 0.46}Q${w * 0.7} ${h * 0.44} ${w * 0.8} ${h * 0.34}`,
      c.ink,
      w * 0.009,
    ) +
    points
      .map(([x, y, size]) => blossom(w * x, h * y, r * size, c.accent, mix(c.accent, c.ground, 0.75)))
      .join('')
  );
};

const bamboo: Scene = (w, h, c, random) => {
  let all = disc(w * 0.3, h * 0.26, Math.min(w, h) * 0.12, c.accent);
  for (const [i, at] of [0.52, 0.66, 0.86].entries()) {
    const x = w * at + random() * w * 0.04;
    const colour = mix(c.ground, c.ink, 0.35 + i * 0.25);
    const width = w * (0.02 + i * 0.006);
    // The dash gaps form the joints of the stalk. Round line ends would close them: at 750 by 500
    // the first stalk is 15 wide and its gap 4, while round ends would add 7.5 on either side.
    all += stroke(
      p`M${x} ${h}V${0}`,
      colour,
      width,
      ` stroke-dasharray="${Math.round(h * 0.17)} ${Math.round(h * 0.008)}"`,
    );
    for (let leaf = 0; leaf < 4; leaf++) {
      const y = h * (0.12 + leaf * 0.2 + random() * 0.08);
      // Leaves alternate between left and right, and adding i makes neighbouring stalks begin on
      // opposite sides.
      const side = (leaf + i) % 2 ? 1 : -1;
      const l = w * (0.14 + random() * 0.06);
      // The second curve undoes the offsets of the first, so the leaf ends where it began, on the
      // stalk. The next shape is a steeper leaf built the same way from the same point.
      all += shape(
        p`M${x} ${y}q${side * l * 0.5} ${-l * 0.12} ${side * l} ${l * 0.42}q${-side * l * 0.62} ${-l * 0.04} ${-side * l} ${-l * 0.42}`,
        colour,
      );
      all += shape(
        p`M${x} ${y}q${side * l * 0.1} ${l * 0.45} ${side * l * 0.52} ${l * 0.8}q${-side * l * 0.06} ${-l * 0.5} ${-side * l * 0.52} ${-l * 0.8}`,
        colour,
      );
    }
  }
  return all;
};

const lotus: Scene = (w, h, c, random) => {
  const s = Math.min(w, h);
  // The stem goes down to the lower edge of the picture. The petals follow as left, right, middle,
  // so that the middle one, which is taller and has its own tint, lies on top; side is 0 for it.
  const flower = (x: number, y: number, r: number) =>
    stroke(p`M${x} ${y}Q${x + r * 0.3} ${(y + h) / 2} ${x - r * 0.2} ${h}`, c.ink, s * 0.008) +
    [-1, 1, 0]
      .map((side) =>
        shape(
          p`M${x} ${y + r * 0.5}Q${x + side * r * 1.5 - r * 0.45} ${y - r * 0.2} ${x + side * r * 0.75} ${y - r * (side ? 0.75 : 1.25)}Q${x + side * r * 1.1 + r * 0.5} ${y - r * 0.2} ${x} ${y + r * 0.5}`,
          side ? c.accent : mix(c.accent, c.ground, 0.35),
        ),
      )
      .join('');
  const leaf = (x: number, y: number, r: number, share: number) =>
    `<ellipse cx="${Math.round(x)}" cy="${Math.round(y)}" rx="${Math.round(r)}" ry="${Math.round(r * 0.36)}" fill="${mix(c.ground, c.ink, share)}"/>`;
  // Two leaves lie behind the flowers and the last one in front, where it covers the foot of the
  // tall flower's stem.
  return (
    leaf(w * 0.2, h * 0.8, s * 0.26, 0.35) +
    leaf(w * 0.76, h * 0.72, s * 0.3, 0.5) +
    flower(w * (0.4 + random() * 0.1), h * 0.42, s * 0.13) +
    flower(w * 0.7, h * 0.56, s * 0.075) +
    leaf(w * 0.48, h * 0.92, s * 0.34, 0.7)
  );
};

const pavilion: Scene = (w, h, c, random) => {
  const x = w * (0.45 + random() * 0.15);
  const s = Math.min(w, h) * 0.26;
  const y = h * 0.7;
  // The offsets must add up to a closed outline: 0.62, 0.76 and 0.62 of half make the full width
  // of 2 × half, which the last curve takes back, and the rise of 0.34 s is undone on the right.
  const roof = (at: number, half: number) =>
    shape(
      p`M${x - half} ${at}q${half * 0.3} ${-s * 0.02} ${half * 0.62} ${-s * 0.34}h${half * 0.76}q${half * 0.32} ${s * 0.32} ${half * 0.62} ${s * 0.34}q${-half} ${-s * 0.1} ${-half * 2} 0`,
      c.ink,
    );
  // The order hides the joins: the lower roof covers the tops of the pillars, and the ground,
  // starting at y + 0.1 s, covers their feet, which reach y + 0.12 s.
  return (
    disc(w * 0.74, h * 0.26, s * 0.5, c.accent) +
    shape(ridge(w, h * 0.74, h * 0.3, h, random, 4), mix(c.ground, c.ink, 0.2)) +
    [-0.62, -0.24, 0.24, 0.62]
      .map((at) =>
        shape(p`M${x + s * at - s * 0.03} ${y - s * 0.5}h${s * 0.06}v${s * 0.62}h${-s * 0.06}z`, c.ink),
      )
      .join('') +
    roof(y - s * 0.45, s) +
    roof(y - s * 0.85, s * 0.66) +
    shape(p`M0 ${y + s * 0.1}H${w}V${h}H0Z`, mix(c.ground, c.ink, 0.55)) +
    waves(w, y + s * 0.4, h, mix(c.ground, c.ink, 0.3), w * 0.09, w * 0.004)
  );
};

const town: Scene = (w, h, c, random) => {
  let all = disc(w * (0.2 + random() * 0.6), h * 0.24, Math.min(w, h) * 0.11, c.accent);
  for (const [layer, share] of [0.3, 0.75].entries()) {
    const colour = mix(c.ground, c.ink, share);
    let windows = '';
    // There is no fixed number of houses. Each takes 0.09 to 0.17 of the width plus a narrow gap,
    // and the row goes on until it passes the right edge, so the last house may be cut off.
    for (let x = -w * 0.02; x < w;) {
      const width = w * (0.09 + random() * 0.08);
      const top = h * (0.4 + layer * 0.18 + random() * 0.16);
      all += shape(
        random() < 0.55
          ? p`M${x} ${h}V${top}L${x + width / 2} ${top - width * 0.55}L${x + width} ${top}V${h}Z`
          : p`M${x} ${h}V${top}H${x + width}V${h}Z`,
        colour,
      );
      // Only the front row, layer 1, gets windows. Each of the three places stays dark in about
      // three cases out of ten, and the middle one is shifted to the right.
      if (layer)
        for (let row = 0; row < 3; row++)
          if (random() < 0.7)
            windows += p`M${x + width * (0.24 + (row % 2) * 0.3)} ${top + width * (0.22 + row * 0.42)}h${width * 0.2}v${width * 0.26}h${-width * 0.2}z`;
      x += width + w * 0.004;
    }
    // The windows of a row form one path, painted after its houses so that they stay visible. For
    // the back row the string is empty, and && then adds nothing instead of an empty path.
    all += windows && shape(windows, mix(c.accent, c.ground, 0.35));
  }
  return all;
};

const forest: Scene = (w, h, c, random) => {
  let all = disc(w * (0.3 + random() * 0.4), h * 0.3, Math.min(w, h) * 0.16, c.accent);
  for (const [layer, share] of [0.25, 0.5, 0.8].entries()) {
    let trees = '';
    const size = w * (0.1 + layer * 0.05);
    // Starts up to one size left of the picture and ends one size beyond it, so both edges have
    // trees. A tree is 0.84 of size wide and the next stands 0.62 to 1.02 further on, so they
    // overlap or leave a small gap.
    for (let x = -size * random(); x < w + size; x += size * (0.62 + random() * 0.4)) {
      const top = h * (0.46 + layer * 0.12) - size * random() * 0.8;
      trees += p`M${x} ${top}L${x + size * 0.42} ${h}H${x - size * 0.42}Z`;
    }
    all += shape(trees, mix(c.ground, c.ink, share));
  }
  return all;
};

const lighthouse: Scene = (w, h, c, random) => {
  const x = w * (0.55 + random() * 0.15);
  const s = Math.min(w, h) * 0.11;
  const top = h * 0.3;
  // The beam is painted first, so the lamp house covers its tip. The band on the tower widens
  // downwards to follow the tower's slope, and the rock comes after the tower because it has to
  // hide its foot.
  return (
    shape(p`M${x} ${top}L${-w * 0.1} ${h * 0.02}V${h * 0.36}Z`, c.accent, ' opacity=".5"') +
    shape(
      p`M${x - s * 0.5} ${top + s * 0.5}H${x + s * 0.5}L${x + s * 0.85} ${h * 0.8}H${x - s * 0.85}Z`,
      mix(c.ground, '#ffffff', 0.5),
    ) +
    shape(
      p`M${x - s * 0.57} ${top + s * 1.4}H${x + s * 0.57}L${x + s * 0.64} ${top + s * 2.3}H${x - s * 0.64}Z`,
      c.accent,
    ) +
    shape(
      p`M${x - s * 0.42} ${top - s * 0.4}h${s * 0.84}v${s * 0.9}h${-s * 0.84}zM${x - s * 0.6} ${top - s * 0.4}L${x} ${top - s}L${x + s * 0.6} ${top - s * 0.4}Z`,
      c.ink,
    ) +
    shape(p`M0 ${h * 0.84}Q${x - w * 0.1} ${h * 0.7} ${x} ${h * 0.76}T${w} ${h * 0.8}V${h}H0Z`, c.ink) +
    waves(w, h * 0.9, h, mix(c.ground, c.ink, 0.45), w * 0.07, w * 0.005)
  );
};

const dunes: Scene = (w, h, c, random) => {
  const s = Math.min(w, h);
  // The near dune consists of two shapes, a left and a right side, that share the curve between
  // (0.72 w, 0.74 h) and (0.42 w, h), drawn in opposite directions. Change it in both, or a gap or
  // an overlap appears along the crest.
  return (
    disc(w * (0.3 + random() * 0.4), h * 0.34, s * 0.17, c.accent) +
    shape(
      p`M0 ${h * 0.62}Q${w * 0.3} ${h * 0.46} ${w * 0.6} ${h * 0.62}T${w} ${h * 0.56}V${h}H0Z`,
      mix(c.ground, c.soft, 0.7),
    ) +
    shape(
      p`M0 ${h * 0.82}Q${w * 0.4} ${h * 0.56} ${w * 0.72} ${h * 0.74}Q${w * 0.5} ${h * 0.8} ${w * 0.42} ${h}H0Z`,
      mix(c.ground, c.ink, 0.35),
    ) +
    shape(
      p`M${w * 0.42} ${h}Q${w * 0.5} ${h * 0.8} ${w * 0.72} ${h * 0.74}Q${w * 0.86} ${h * 0.82} ${w} ${h * 0.78}V${h}Z`,
      mix(c.ground, c.ink, 0.62),
    ) +
    birds(w * 0.2, h * 0.18, s * 0.035, c.ink, 2)
  );
};

const night: Scene = (w, h, c, random) => {
  const s = Math.min(w, h);
  const [x, y, r] = [w * (0.3 + random() * 0.4), h * 0.36, s * 0.17];
  let stars = '';
  for (let i = 0; i < 22; i++) {
    const size = s * (0.004 + random() * 0.011);
    const [sx, sy] = [w * random(), h * random() * 0.72];
    // Four curves lead from tip to tip, 2 × size from the centre, with control points close to the
    // centre, which makes the sides hollow and the tips sharp.
    stars += p`M${sx} ${sy - size * 2}q${size * 0.3} ${size * 1.7} ${size * 2} ${size * 2}q${-size * 1.7} ${size * 0.3} ${-size * 2} ${size * 2}q${-size * 0.3} ${-size * 1.7} ${-size * 2} ${-size * 2}q${size * 1.7} ${-size * 0.3} ${size * 2} ${-size * 2}`;
  }
  // The crescent is an arc of radius r and a return arc of 0.82 r between the same two points.
  // These are about 1.37 r apart, so the return radius must stay above 0.68 r, or the browser
  // would enlarge it. The ridges come last and cover low stars.
  return (
    shape(stars, mix(c.accent, c.ground, 0.25)) +
    shape(
      p`M${x + r * 0.5} ${y - r * 0.87}A${r} ${r} 0 1 0 ${x + r} ${y + r * 0.4}A${r * 0.82} ${r * 0.82} 0 1 1 ${x + r * 0.5} ${y - r * 0.87}`,
      c.accent,
    ) +
    shape(ridge(w, h * 0.86, h * 0.2, h, random, 3), mix(c.ground, c.ink, 0.4)) +
    shape(ridge(w, h * 0.95, h * 0.14, h, random, 4), mix(c.ground, c.ink, 0.65))
  );
};

const rider: Scene = (w, h, c, random) => {
  const s = Math.min(w, h);
  // A row of flags suggests an army.
  let flags = '';
  let poles = '';
  for (let i = 0; i < 6; i++) {
    const x = w * (0.1 + i * 0.155);
    // The remainder mixes the heights without a random draw: for i from 0 to 5 it gives 0, 2, 4,
    // 1, 3, 0, so the flags start at 0.3, 0.4, 0.5, 0.35, 0.45 and 0.3 of the height. The random
    // part only adds up to 0.04.
    const top = h * (0.3 + ((i * 7) % 5) * 0.05 + random() * 0.04);
    poles += p`M${x} ${top}V${h}`;
    flags += p`M${x} ${top}q${s * 0.07} ${-s * 0.04} ${s * 0.13} ${s * 0.01}t${s * 0.07} ${s * 0.02}l${-s * 0.04} ${s * 0.07}l${s * 0.04} ${s * 0.08}q${-s * 0.08} ${s * 0.03} ${-s * 0.12} ${-s * 0.01}t${-s * 0.08} ${-s * 0.01}z`;
  }
  // The poles run to the lower edge, and the front ridge, painted last, makes them seem to stand
  // behind it.
  return (
    disc(w * 0.7, h * 0.24, s * 0.14, mix(c.ground, c.soft, 0.8)) +
    shape(ridge(w, h * 0.66, h * 0.22, h, random, 4), mix(c.ground, c.ink, 0.22)) +
    stroke(poles, c.ink, s * 0.009) +
    shape(flags, c.accent) +
    shape(ridge(w, h * 0.9, h * 0.12, h, random, 6), c.ink)
  );
};

const orbits: Scene = (w, h, c, random) => {
  const s = Math.min(w, h);
  const [x, y] = [w / 2, h / 2];
  let all = '';
  for (let i = 1; i <= 6; i++) {
    const r = s * 0.085 * i;
    // An angle in radians, just short of a full turn, so a planet can stand anywhere on its ring.
    const turn = random() * 6.28;
    all += `<circle cx="${Math.round(x)}" cy="${Math.round(y)}" r="${Math.round(r)}" fill="none" stroke="${c.ink}" stroke-width="${(s * 0.003).toFixed(1)}"${i % 2 ? '' : ` stroke-dasharray="${Math.round(s * 0.012)} ${Math.round(s * 0.012)}"`}/>`;
    // Planets 3 and 6 get the accent colour, since i % 3 is 0 for them.
    all += disc(
      x + Math.cos(turn) * r,
      y + Math.sin(turn) * r,
      s * (0.012 + random() * 0.02),
      i % 3 ? c.ink : c.accent,
    );
  }
  return all + disc(x, y, s * 0.045, c.accent);
};

const fern: Scene = (w, h, c) => {
  const s = Math.min(w, h);
  const x = w / 2;
  let leaves = '';
  for (let i = 0; i < 15; i++) {
    const y = h * 0.9 - (i * h * 0.8) / 15;
    // The sine makes the leaves short at the foot, longest near the middle and shortest at the
    // tip: about 0.16 s for i = 0, 0.35 s for i = 6 and 0.08 s for i = 14. The added 0.02 s keeps
    // a minimum length.
    const l = s * 0.33 * Math.sin(((i + 2.4) / 17.5) * Math.PI) + s * 0.02;
    for (const side of [-1, 1])
      leaves += p`M${x} ${y}q${side * l * 0.45} ${-l * 0.38} ${side * l} ${-l * 0.34}q${-side * l * 0.4} ${l * 0.24} ${-side * l} ${l * 0.34}`;
  }
  // The stem is painted over the leaves to hide the points where each pair meets. Without random
  // values, this scene depends on size and colours alone.
  return (
    disc(w * 0.8, h * 0.2, s * 0.07, c.accent) +
    shape(leaves, mix(c.ground, c.ink, 0.75)) +
    stroke(p`M${x} ${h}V${h * 0.06}`, c.ink, s * 0.008)
  );
};

const door: Scene = (w, h, c) => {
  const s = Math.min(w, h);
  const [x, top, half] = [w / 2, h * 0.3, s * 0.2];
  // The smaller arch is laid over the larger one, which leaves a frame of 0.2 × half. The
  // half-transparent patch of light starts at the threshold, 0.8 of the height, and spreads over
  // the floor, so the floor has to be there first; the figure stands in front of it all.
  return (
    shape(p`M0 ${h * 0.8}H${w}V${h}H0Z`, mix(c.ground, c.ink, 0.55)) +
    shape(p`M${x - half} ${h * 0.8}V${top}A${half} ${half} 0 0 1 ${x + half} ${top}V${h * 0.8}Z`, c.ink) +
    shape(
      p`M${x - half * 0.8} ${h * 0.8}V${top}A${half * 0.8} ${half * 0.8} 0 0 1 ${x + half * 0.8} ${top}V${h * 0.8}Z`,
      c.accent,
    ) +
    shape(
      p`M${x - half * 0.8} ${h * 0.8}H${x + half * 0.8}L${x + half * 2.2} ${h}H${x - half * 1.6}Z`,
      c.accent,
      ' opacity=".45"',
    ) +
    shape(
      p`M${x - half * 0.1} ${h * 0.8}v${-half * 0.95}a${half * 0.16} ${half * 0.16} 0 1 1 ${half * 0.2} 0v${half * 0.95}z`,
      c.ink,
    )
  );
};

const lantern: Scene = (w, h, c, random) => {
  const s = Math.min(w, h);
  // The cord runs from the upper edge to y + 1.75 r. The body and the lower cap, painted over it,
  // end at y + 0.98 r, so the rest hangs out below like a tassel.
  const one = (x: number, y: number, r: number) =>
    stroke(p`M${x} 0V${y + r * 1.75}`, c.ink, s * 0.006) +
    `<ellipse cx="${Math.round(x)}" cy="${Math.round(y)}" rx="${Math.round(r)}" ry="${Math.round(r * 0.86)}" fill="${c.accent}"/>` +
    stroke(
      p`M${x - r * 0.45} ${y - r * 0.74}q${-r * 0.35} ${r * 0.74} 0 ${r * 1.48}M${x + r * 0.45} ${y - r * 0.74}q${r * 0.35} ${r * 0.74} 0 ${r * 1.48}M${x} ${y - r * 0.8}v${r * 1.6}`,
      mix(c.accent, c.ground, 0.45),
      s * 0.006,
    ) +
    shape(
      p`M${x - r * 0.42} ${y - r * 0.98}h${r * 0.84}v${r * 0.16}h${-r * 0.84}zM${x - r * 0.42} ${y + r * 0.82}h${r * 0.84}v${r * 0.16}h${-r * 0.84}z`,
      c.ink,
    );
  // The ridge alone uses random values; the lanterns keep their places and sizes.
  return (
    shape(ridge(w, h * 0.86, h * 0.16, h, random, 5), mix(c.ground, c.ink, 0.3)) +
    one(w * 0.3, h * 0.42, s * 0.13) +
    one(w * 0.62, h * 0.26, s * 0.095) +
    one(w * 0.82, h * 0.52, s * 0.075)
  );
};

/**
 * The keys are the scene names accepted in picture addresses, so renaming one breaks its pictures.
 * satisfies checks that each value is a Scene but keeps the exact keys, which SceneName needs; a
 * Record annotation would widen them to string.
 */
export const scenes = {
  hills,
  sea,
  branch,
  bamboo,
  lotus,
  pavilion,
  town,
  forest,
  lighthouse,
  dunes,
  night,
  rider,
  orbits,
  fern,
  door,
  lantern,
} satisfies Record<string, Scene>;
export type SceneName = keyof typeof scenes;
