import { isScroller } from './mounting';
import { overlap, seenOn, textOf, type Front, type Region, type Seen } from './seen';
import { measureText } from './text';

/** Rounding to pixels, and the difference between a text's measure and its letters, stay below this. */
const TOLERANCE = 2;

const widthOf = ({ left, right }: Region) => right - left;
const heightOf = ({ top, bottom }: Region) => bottom - top;
const isText = ({ view }: Seen) => /^RCT(Selectable)?Text$/.test(view.viewName) && textOf(view).trim() !== '';
const isPicture = ({ view }: Seen) => /^RNSVGSvgView|ImageView$/.test(view.viewName);
const isButton = ({ view: { props } }: Seen) =>
  /^(button|link|tab|checkbox|radio|switch)$/.test(String(props.role));
/** A screen reader takes the outer control for one element, and doesn't find this one. */
const isHiddenInControl = (one: Seen) =>
  isButton(one) && one.outer.some(({ view }) => view.props.accessible === true);
const isAbsolute = ({ view }: Seen) => view.props.position === 'absolute';
const nameOf = ({ view }: Seen) =>
  `"${(textOf(view) || String(view.props.accessibilityLabel ?? view.viewName)).slice(0, 20)}"`;
const round = ({ left, top, right, bottom }: Region) =>
  [left, top, right - left, bottom - top].map(Math.round).join(' ');

const sticksOut = (inner: Region, outer: Region) =>
  inner.left < outer.left - TOLERANCE ||
  inner.top < outer.top - TOLERANCE ||
  inner.right > outer.right + TOLERANCE ||
  inner.bottom > outer.bottom + TOLERANCE;

/** What draws the edge that a text is to stay inside of: a coloured or framed view close around it. */
const boxAround = ({ outer }: Seen) =>
  outer
    .slice(Math.max(outer.length - 3, outer.findLastIndex(({ view }) => isScroller(view)) + 1))
    .findLast(({ view: { props } }) => props.backgroundColor || props.borderWidth || props.role);

/** What the shopper sees of a text or a button. What has no colour may reach further, for the finger. */
function drawn(one: Seen): Region {
  const { backgroundColor, borderWidth } = one.view.props;
  if (isText(one) || backgroundColor || borderWidth || one.children.length === 0) return one;
  const parts = one.children.map(drawn);
  return {
    left: Math.min(...parts.map(({ left }) => left)),
    top: Math.min(...parts.map(({ top }) => top)),
    right: Math.max(...parts.map(({ right }) => right)),
    bottom: Math.max(...parts.map(({ bottom }) => bottom)),
  };
}

function placeFault(one: Seen) {
  if (!isText(one) && !isButton(one)) return undefined;
  if (widthOf(one) < 1 || heightOf(one) < 1) return 'has no size';
  const cut = isText(one) ? measureText(one.view, widthOf(one)).cut : 0;
  if (cut > TOLERANCE) return `loses its upper ${cut.toFixed(1)} points`;
  // What moves on a track, such as the cards of a shelf, may be beyond its edge.
  if (one.outer.some(({ view }) => view.props.transform)) return undefined;
  if (sticksOut(one, one.reach)) return `sticks out of its window: ${round(one)} in ${round(one.reach)}`;
  const box = !isAbsolute(one) && boxAround(one);
  return box && sticksOut(drawn(one), box)
    ? `sticks out of its box: ${round(one)} in ${round(box)}`
    : undefined;
}

/** Whether the row breaks although the next cell would still fit. */
function breaksEarly({ view, children, ...row }: Seen) {
  const { props } = view;
  if (props.flexWrap !== 'wrap' || !String(props.flexDirection).startsWith('row')) return false;
  const cells = children.filter((one) => !isAbsolute(one));
  const gap = Number(props.columnGap ?? props.gap ?? 0);
  const padding = Number(props.paddingRight ?? props.paddingHorizontal ?? props.padding ?? 0);
  return cells.slice(1).some((next, at) => {
    const before = cells[at]!;
    const isNewLine = next.left < before.right - 1 && widthOf(next) >= 1;
    return isNewLine && before.right + gap + widthOf(next) <= row.right - padding + 1;
  });
}

/** Whether the upper one lies in a layer over the lower one on purpose, such as a bar that stays, or a mark on a picture. */
const isLaidOver = (lower: Seen, upper: Seen) =>
  [...upper.outer, upper].some(
    (outer) => isAbsolute(outer) && !lower.outer.includes(outer) && outer !== lower,
  );

/** In the order in which they are drawn: what comes later covers what comes before. */
function* collisions(seen: Seen[]) {
  const marks = seen.filter((one) => isText(one) || isButton(one) || isPicture(one));
  for (const [at, one] of marks.entries()) {
    if (isPicture(one)) continue;
    for (const other of marks.slice(at + 1, at + 60)) {
      if (isPicture(other) && !isText(one)) continue;
      const both = overlap(overlap(drawn(one), one.clip), overlap(drawn(other), other.clip));
      if (widthOf(both) < 3 || heightOf(both) < 4) continue;
      if (other.outer.includes(one) || isLaidOver(one, other)) continue;
      yield `${nameOf(one)} lies on ${nameOf(other)}: ${round(one)}, ${round(other)}`;
    }
  }
}

/** What is wrong with the layout of the screen in front. */
export function layoutFaults(phone: Front) {
  const seen = seenOn(phone);
  return [
    ...seen.flatMap((one) => {
      const fault = placeFault(one);
      return fault ? [`${nameOf(one)} ${fault}`] : [];
    }),
    ...seen.filter(breaksEarly).map((one) => `the row ${nameOf(one)} breaks although its next cell fits`),
    ...seen.filter(isHiddenInControl).map((one) => `${nameOf(one)} lies inside of another control`),
    ...collisions(seen),
  ];
}
