/** The palette of the start pictures: the brand's red, plus paper and wood tones. */
export const ink = {
  red: '#C62F2E',
  deep: '#A32423',
  dark: '#7A1A1C',
  coral: '#E0705E',
  rose: '#EDB3A3',
  blush: '#F8DFD3',
  cream: '#FDF5EA',
  paper: '#FFFDF8',
  sand: '#E6D2B8',
  gold: '#E9B44C',
  pine: '#3E6257',
  sage: '#8BA888',
  night: '#3B4A5C',
};

/** A page of the size that the pictures were drawn for. Other screen shapes crop its edges slightly. */
export const sheet = (ground: readonly [top: string, bottom: string], content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="390" height="844" viewBox="0 0 390 844"><defs><linearGradient id="ground" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${ground[0]}"/><stop offset="1" stop-color="${ground[1]}"/></linearGradient></defs><path fill="url(#ground)" d="M0 0h390v844H0z"/>${content}</svg>`;

/**
 * `more` is inserted as raw attributes and nothing is escaped, so pass only well-formed markup.
 */
export const path = (d: string, fill: string, more = '') => `<path d="${d}" fill="${fill}" ${more}/>`;
export const stroke = (d: string, color: string, width = 2, more = '') =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`;
/** Paper-cut mountains with slightly rounded peaks. */
export const ridge = (d: string, color: string) =>
  path(d, color, `stroke="${color}" stroke-width="10" stroke-linejoin="round"`);
/**
 * `x` and `y` are the top left corner; `radius` rounds all four corners.
 */
export const box = (x: number, y: number, width: number, height: number, fill: string, radius = 0) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"/>`;
export const disc = (x: number, y: number, radius: number, fill: string, more = '') =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}" ${more}/>`;
/**
 * Scales around the content's own origin, then moves it: with `at(100, 50, content, 2)`, the point
 * (10, 0) lands at (120, 50).
 */
export const at = (x: number, y: number, content: string, scale = 1) =>
  `<g transform="translate(${x} ${y}) scale(${scale})">${content}</g>`;

/** An open book, 310 wide, its spine at the origin. */
export const openBook = () => {
  // Draws one page with its part of the cover; `side` is 1 for the right and -1 for the left.
  const half = (side: 1 | -1) => {
    // Mirrors a distance from the spine: 36 becomes -36 on the left. Every x except the spine's 0
    // must pass through it.
    const x = (value: number) => value * side;
    const page = `M0 0C${x(36)} -30 ${x(104)} -34 ${x(148)} -20V76C${x(104)} 62 ${x(36)} 66 0 96Z`;
    // Four lines of text, 14 apart, that follow the page's curve. For y = 8 on the right, the line
    // runs from (26, 0) to (128, -11).
    const lines = [8, 22, 36, 50].map(
      (y) => `M${x(26)} ${y - 8}C${x(56)} ${y - 24} ${x(92)} ${y - 27} ${x(128)} ${y - 19}`,
    );
    // Painted from back to front. The cover reaches 155 from the spine and the page 148, which
    // leaves a red edge.
    return (
      path(`M0 12L${x(155)} -10V88C${x(108)} 76 ${x(44)} 80 0 108Z`, ink.red) +
      path(page, side > 0 ? ink.paper : ink.cream) +
      stroke(lines.join(''), ink.sand, 2.5)
    );
  };
  // The half-transparent fold comes last because it shades the right page beside the spine.
  return half(-1) + half(1) + path('M0 0C8 -8 14 -12 22 -15V80C14 84 6 90 0 96Z', ink.sand, 'opacity=".55"');
};

/**
 * The wings span 42 units at size 1, and `size` multiplies that.
 */
export const bird = (x: number, y: number, size: number, color = ink.dark) =>
  at(
    x,
    y,
    path('M-20 -6C-12 -12 -4 -8 0 0C5 -9 13 -13 22 -9C13 -7 6 -1 1 7C-4 0 -11 -5 -20 -6Z', color),
    size,
  );

/**
 * Three rounded bars from -66 to 44, so the cloud reaches further left of its `x` than right.
 */
export const cloud = (x: number, y: number, size: number, color = ink.paper) =>
  at(
    x,
    y,
    `${box(-44, -8, 88, 16, color, 8)}${box(-22, -20, 52, 16, color, 8)}${box(-66, 4, 72, 14, color, 7)}`,
    size,
  );
