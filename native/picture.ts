/*
 * Draws the simulated phone's screen as a PNG by rebuilding it as a web page in Chromium.
 * `drawAddress` starts a signed-in phone, takes the steps and hands over to `draw`, which turns
 * each seen view into one absolutely placed `div` through `element`. Positions come from the
 * phone's own layout, so the browser lays out only what is inside a box: text, icons and pictures.
 * The phone has to be settled before drawing, because the views are read once.
 */
import { readFileSync } from 'node:fs';
import { setTimeout as sleep } from 'node:timers/promises';
import { chromium } from 'playwright-core';
import { findChromium } from '../build/chromium.mjs';
import { startPhone } from './phone';
import { overlap, seenOn, type Phone, type Region, type Seen } from './seen';
import { drag, settle } from './settle';
import { usualScreens, type Flavour } from './system';
import { measureText } from './text';
import type { View } from './views';

type Props = View['props'];

/** Sheets and menus have arrived by then. */
const ANIMATION_MS = 400;

/**
 * Colours are 32-bit numbers with alpha in the top byte: 0xff336699 becomes rgba(51, 102, 153, 1).
 * The unsigned shift and the mask make negative numbers work too. Anything but a number gives
 * undefined, which `css` leaves out.
 */
function colour(value: unknown) {
  if (typeof value !== 'number') return undefined;
  const [alpha, red, green, blue] = [24, 16, 8, 0].map((bits) => (value >>> bits) & 255);
  return `rgba(${red}, ${green}, ${blue}, ${alpha! / 255})`;
}
/**
 * Numeric references serve both in text and inside double-quoted attributes: a quote becomes
 * &#34;.
 */
const escaped = (text: string) => text.replace(/[&<"]/g, (letter) => `&#${letter.charCodeAt(0)};`);
/**
 * Only undefined drops a rule. A zero stays, so an opacity of 0 still hides its view.
 */
const css = (rules: Record<string, string | number | undefined>) =>
  Object.entries(rules)
    .flatMap(([name, value]) => (value === undefined ? [] : [`${name}: ${value}`]))
    .join('; ');

const fontOf = ({ fontSize, fontWeight, color, lineHeight, textDecorationLine }: Props) => ({
  'font-size': fontSize ? `${Number(fontSize)}px` : undefined,
  'font-weight': fontWeight as string | undefined,
  'line-height': lineHeight ? `${Number(lineHeight)}px` : undefined,
  'text-decoration': textDecorationLine as string | undefined,
  color: colour(color),
});
/**
 * Nested texts become nested spans. A span names only the font rules its view sets, and inherits
 * the others from the text around it.
 */
function letters(view: View): string {
  if (view.viewName === 'RCTRawText') return escaped(String(view.props.text));
  return `<span style="${css(fontOf(view.props))}">${view.children.map(letters).join('')}</span>`;
}

/** An icon's shapes. Its file has the same elements as SVG, with other names. */
function shapes({ viewName, props, children }: View): string {
  const fill = (props.fill as { payload?: number } | undefined)?.payload;
  const own = { d: props.d as string | undefined, fill: colour(fill) };
  const tag = viewName === 'RNSVGPath' ? 'path' : 'g';
  const attributes = Object.entries(own).map(([name, value]) => (value ? ` ${name}="${value}"` : ''));
  return `<${tag}${attributes.join('')}>${children.map(shapes).join('')}</${tag}>`;
}

/**
 * A source can be one object or a list, of which the first entry counts. Bundled files are inlined
 * as data, read relative to the working directory. Other addresses stay as they are and are
 * fetched through the route in `draw`.
 */
function pictureOf({ source, src, resizeMode }: Props) {
  const [first] = [source ?? src].flat() as { uri?: string }[];
  if (!first?.uri) return '';
  const address = first.uri.startsWith('file://')
    ? `data:;base64,${readFileSync(first.uri.replace('file://', 'dist/native')).toString('base64')}`
    : first.uri;
  const fit = resizeMode === 'stretch' ? 'fill' : String(resizeMode ?? 'cover');
  return `<img src="${escaped(address)}" style="width: 100%; height: 100%; object-fit: ${fit}; border-radius: inherit">`;
}

/** Both systems centre a field's only line. */
const inMiddle = ({ multiline }: Props) =>
  multiline ? {} : { position: 'relative', top: '50%', transform: 'translateY(-50%)', 'white-space': 'pre' };

/** Whether no line of the text had to be broken. */
const isUnbroken = (view: View, { top, bottom }: Region) =>
  bottom - top < measureText(view, Infinity, () => ({ width: 0, height: 0 })).height * 1.4;

function element({ view, clip, ...place }: Seen) {
  const { viewName, props } = view;
  // A view that lies wholly outside its clip is skipped, and so is one without width or height.
  const seen = overlap(clip, place);
  if (seen.right <= seen.left || seen.bottom <= seen.top) return '';
  // How far each edge is cut, in the order of CSS `inset`: top, right, bottom, left. A view from
  // 100 to 200 under a clip that starts at 120 loses 20px at the top.
  const cut = [
    seen.top - place.top,
    place.right - seen.right,
    place.bottom - seen.bottom,
    seen.left - place.left,
  ];
  const isText = viewName === 'RCTText';
  const isField = /TextInput/.test(viewName);
  // The padding of one edge wins over that of its axis, which wins over the general one. Odd
  // positions are right and left, hence horizontal. Only texts and fields use it, since other
  // views' children have absolute places already.
  const padding = ['Top', 'Right', 'Bottom', 'Left'].map((edge, at) => {
    const axis = at % 2 ? 'Horizontal' : 'Vertical';
    return `${Number(props[`padding${edge}`] ?? props[`padding${axis}`] ?? props.padding ?? 0)}px`;
  });
  const style = css({
    position: 'absolute',
    left: `${place.left}px`,
    top: `${place.top}px`,
    width: `${place.right - place.left}px`,
    height: `${place.bottom - place.top}px`,
    'clip-path': `inset(${cut.map((length) => `${length}px`).join(' ')})`,
    'box-sizing': 'border-box',
    'background-color': colour(props.backgroundColor),
    'border-radius': props.borderRadius ? `${Number(props.borderRadius)}px` : undefined,
    border: props.borderWidth
      ? `${Number(props.borderWidth)}px solid ${colour(props.borderColor) ?? 'black'}`
      : undefined,
    opacity: props.opacity as number | undefined,
    'text-align': (props.textAlign as string | undefined) ?? 'left',
    padding: isText || isField ? padding.join(' ') : undefined,
    ...(isText && {
      ...fontOf({ fontSize: 14, ...props }),
      // The browser's letters may be wider by a hair, which must not make another line.
      'white-space': isUnbroken(view, place) ? 'pre' : 'pre-wrap',
    }),
  });
  // An empty field shows its placeholder, so it takes the placeholder's colour, or the text's
  // colour if there is none.
  const field = {
    fontSize: 14,
    ...props,
    color: props.text ? props.color : (props.placeholderTextColor ?? props.color),
  };
  const content = isText
    ? view.children.map(letters).join('')
    : viewName.startsWith('RNSVGSvgView')
      ? `<svg width="100%" height="100%" viewBox="0 0 ${props.vbWidth} ${props.vbHeight}">${view.children.map(shapes).join('')}</svg>`
      : viewName.endsWith('ImageView')
        ? pictureOf(props)
        : isField
          ? `<div style="${css({ ...fontOf(field), ...inMiddle(props) })}">${escaped(String(props.text || props.placeholder || ''))}</div>`
          : viewName === 'RNCWebView'
            ? 'a web page'
            : '';
  return `<div style="${style}">${content}</div>`;
}

/** Draws the screen in front as a PNG picture. */
async function draw(phone: Phone, file: string) {
  const { width, height, scale } = phone.screen;
  const browser = await chromium.launch({ executablePath: findChromium() });
  // The pixel density is capped at 2: a 360x800@3 screen gives a picture of 720 by 1600 pixels.
  const page = await browser.newPage({
    viewport: { width: Math.round(width), height: Math.round(height) },
    deviceScaleFactor: Math.min(scale, 2),
  });
  // Pictures come from the phone's own shop, whatever the bundle calls it.
  await page.route(/^https?:/, async (route) => {
    // Only path and query are kept, and the host is replaced by the shop's origin.
    const { pathname, search } = new URL(route.request().url());
    await route.fulfill({ response: await route.fetch({ url: phone.origin + pathname + search }) });
  });
  // The boxes are siblings without a z-index, so later ones cover earlier ones and the order of
  // `seenOn` decides what is on top.
  await page.setContent(
    `<body style="margin: 0; font-family: 'Noto Sans CJK SC', sans-serif">${seenOn(phone).map(element).join('\n')}`,
  );
  // Without this wait the screenshot could be taken before the pictures have been fetched.
  await page.waitForLoadState('networkidle');
  await page.screenshot({ path: file });
  await browser.close();
}

/** Opens an address, takes the steps (a text to tap, or `scroll:600`), and draws what the phone then shows. */
export async function drawAddress(
  platform: Flavour,
  address: string,
  size: string,
  steps: string[],
  file: string,
) {
  // `393x852@3` gives 393, 852 and 3. Without `@` the scale is undefined and the platform's usual
  // one is used. An empty size leaves `screen` undefined, so `startPhone` picks its default.
  const [width, height, scale] = size.split(/[x@]/).map(Number) as [number, number, number];
  const screen = size ? { width, height, scale: scale || usualScreens[platform].scale } : undefined;
  const phone = await startPhone(platform, {
    signedIn: true,
    screen,
    openedBy: `daverezoda://${address}`,
  });
  await settle(phone);
  for (const step of steps) {
    // The distance is still text here, so `scroll:0` counts as a scroll too. A step that doesn't
    // match is the text to tap.
    const [, distance] = /^scroll:(-?\d+)$/.exec(step) ?? [];
    if (distance) drag(phone, Number(distance));
    else await phone.tap(step);
    // The pause comes before `settle` so that whatever the step opened has arrived when the next
    // step looks for its text.
    await sleep(ANIMATION_MS);
    await settle(phone);
  }
  await draw(phone, file);
  return phone.errors;
}
