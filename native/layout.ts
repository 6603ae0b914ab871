/*
 * Computes the box of each view by handing the view tree to Yoga, the engine that React Native
 * uses itself. A table built at load time translates style names into calls of the engine.
 * `createLayout` keeps a record and an engine node per view, found by tag, and every update runs
 * three steps in order: sync the records with the new tree, calculate, and read back the boxes
 * that have changed. During the calculation the engine calls back for the size of texts and
 * fields. The lookups answer from the latest update.
 */
import Yoga, {
  Align,
  BoxSizing,
  Direction,
  Display,
  Edge,
  Errata,
  FlexDirection,
  Gutter,
  Justify,
  MeasureMode,
  Overflow,
  PositionType,
  Wrap,
  type MeasureFunction,
  type Node,
} from 'yoga-layout';
import { measureText, type Size } from './text';
import type { Flavour } from './system';
import type { View } from './views';

export interface Box extends Size {
  x: number;
  y: number;
}
/** A phone's screen, in points, and how many pixels a point has. */
export interface Screen extends Size {
  scale: number;
}

/**
 * `inYoga` turns a style's value into a key of these: 'space-between' becomes SpaceBetween. From
 * 'nowrap' it makes Nowrap, which the engine spells NoWrap, so that key is added.
 */
const enums = {
  flexDirection: FlexDirection,
  justifyContent: Justify,
  alignContent: Align,
  alignItems: Align,
  alignSelf: Align,
  position: PositionType,
  flexWrap: { ...Wrap, Nowrap: Wrap.NoWrap },
  overflow: Overflow,
  display: Display,
  boxSizing: BoxSizing,
} as const;
const lengths = [
  'width',
  'height',
  'minWidth',
  'minHeight',
  'maxWidth',
  'maxHeight',
  'flexBasis',
  'flex',
  'flexGrow',
  'flexShrink',
  'aspectRatio',
] as const;
/**
 * The order matters: the first six also name offsets such as `left` and `start`, the last two
 * don't.
 */
const edges = ['Left', 'Top', 'Right', 'Bottom', 'Start', 'End', 'Horizontal', 'Vertical'] as const;

type Setter = (node: Node, value: never) => void;
/** What sets each style in the engine, by React Native's name for it. */
const setters = new Map<string, Setter>();
const capital = (name: string) => name.charAt(0).toUpperCase() + name.slice(1);
const inYoga = (value: string) => value.split('-').map(capital).join('');
const define = (name: string, setter: Setter) => void setters.set(name, setter);
const call = (node: Node, setter: string, ...input: unknown[]) =>
  (node as unknown as Record<string, (...input: unknown[]) => void>)[setter]!(...input);

for (const [name, values] of Object.entries(enums)) {
  // The engine's setPosition is for the offsets of an edge; the style `position` chooses between
  // relative and absolute.
  const setter = name === 'position' ? 'setPositionType' : `set${capital(name)}`;
  define(name, (node, value) => call(node, setter, (values as Record<string, number>)[inYoga(value)]));
}
for (const name of lengths) define(name, (node, value) => call(node, `set${capital(name)}`, value));
for (const edge of edges) {
  define(`margin${edge}`, (node, value) => node.setMargin(Edge[edge], value));
  define(`padding${edge}`, (node, value) => node.setPadding(Edge[edge], value));
  define(`border${edge}Width`, (node, value) => node.setBorder(Edge[edge], value));
}
for (const edge of edges.slice(0, 6)) {
  define(edge.toLowerCase(), (node, value) => node.setPosition(Edge[edge], value));
}
define('margin', (node, value) => node.setMargin(Edge.All, value));
define('padding', (node, value) => node.setPadding(Edge.All, value));
define('borderWidth', (node, value) => node.setBorder(Edge.All, value));
define('inset', (node, value) => node.setPosition(Edge.All, value));
define('gap', (node, value) => node.setGap(Gutter.All, value));
define('rowGap', (node, value) => node.setGap(Gutter.Row, value));
define('columnGap', (node, value) => node.setGap(Gutter.Column, value));

/** What Android's theme puts around the text of a field whose style says nothing of it. */
const fieldPadding = { Start: 4, End: 4, Top: 10, Bottom: 11 } as const;
/**
 * The layout runs from left to right, so a style for Left also decides about Start.
 */
const opposite = { Start: 'Left', End: 'Right', Top: 'Top', Bottom: 'Bottom' } as const;

const isField = ({ viewName }: View) => /TextInput/.test(viewName);
const isText = ({ viewName }: View) => /^RCT(Selectable)?Text$/.test(viewName);
/**
 * The engine gets no children of a leaf. The last pattern takes names that begin with RNSVG or end
 * with ImageView.
 */
const isLeaf = (view: View) => isText(view) || isField(view) || /^RNSVG|ImageView$/.test(view.viewName);

/** A field is as large as its text, or as its placeholder. */
function contentOf({ tag, handle, props }: View): View {
  // The space gives a field without text and placeholder the height of a line.
  const text = String(props.text || props.placeholder || ' ');
  const raw = { tag, handle, viewName: 'RCTRawText', props: { text }, children: [] };
  return { tag, handle, viewName: 'RCTText', props: { ...props, numberOfLines: 0 }, children: [raw] };
}

interface Laid {
  view: View;
  node: Node;
  /**
   * The layout styles applied last, as JSON. While they stay equal, the setters aren't called
   * again.
   */
  style: string;
  parent?: Laid;
  children: Laid[];
  box: Box;
  /** How much further down it stands than the engine has put it. */
  shift: number;
}

/** Lays views out as React Native does: by the same engine, with the faults that it keeps there. */
export function createLayout(platform: Flavour, screen: Screen) {
  const config = Yoga.Config.create();
  config.setErrata(Errata.All);
  config.setPointScaleFactor(screen.scale);
  // Keeps the engine's defaults, to be copied over a node before its styles are set anew.
  const unstyled = Yoga.Node.create(config);
  const known = new Map<number, Laid>();
  // Rounds up to whole pixels. At a scale of 2, 10.2 points are 20.4 pixels and become 21, or 10.5
  // points. The 0.001 keeps a tiny excess from costing a pixel: 10.0004 stays 10.
  const toPixels = (length: number) => Math.ceil(length * screen.scale - 0.001) / screen.scale;

  /** A view inside a text is laid out by itself. */
  function sizeOfInner(view: View): Size {
    // A text is a leaf, so this view's node has no parent in the engine. Without a given width or
    // height it becomes as large as its style and content make it.
    const { node } = sync(view);
    node.calculateLayout(undefined, undefined, Direction.LTR);
    return { width: node.getComputedWidth(), height: node.getComputedHeight() };
  }

  const measuredBy =
    (laid: Laid): MeasureFunction =>
    (width, widthMode, height, heightMode) => {
      // Read at each call, because `sync` replaces the view in the record while the node keeps
      // this function.
      const { view } = laid;
      const isSingleLine = isField(view) && !view.props.multiline;
      // A field of one line never wraps, however narrow it is.
      const room = widthMode === MeasureMode.Undefined || isSingleLine ? Infinity : width;
      const size = measureText(isField(view) ? contentOf(view) : view, room, sizeOfInner);
      // With 100 given and 130 needed, Exactly and AtMost both yield 100, and no limit yields 130.
      // With 60 needed, AtMost yields 60.
      const fitted = (mode: MeasureMode, given: number, own: number) =>
        mode === MeasureMode.Exactly ? given : mode === MeasureMode.AtMost ? Math.min(given, own) : own;
      return {
        width: fitted(widthMode, width, toPixels(size.width)),
        height: fitted(heightMode, height, toPixels(size.height)),
      };
    };

  function applyStyle({ node, view }: Laid) {
    // Starts from the defaults, or a style that the view no longer has would stay in force.
    node.copyStyle(unstyled);
    for (const [name, value] of Object.entries(view.props)) {
      if (value !== null && value !== undefined) setters.get(name)?.(node, value as never);
    }
    if (platform === 'android' && isField(view)) {
      for (const [edge, padding] of Object.entries(fieldPadding) as [keyof typeof fieldPadding, number][]) {
        const axis = /Top|Bottom/.test(edge) ? 'Vertical' : 'Horizontal';
        // Any padding that covers the edge counts, even 0. With only `paddingHorizontal` set,
        // Start and End follow the style, while Top and Bottom still get 10 and 11.
        const isSet = ['', edge, opposite[edge], axis].some((name) => view.props[`padding${name}`] != null);
        if (!isSet) node.setPadding(Edge[edge], padding);
      }
    }
    // As large as its stack.
    if (view.viewName === 'RNSScreen') {
      node.setWidth('100%');
      node.setHeight('100%');
    }
  }

  function create(view: View): Laid {
    const laid: Laid = {
      view,
      node: Yoga.Node.create(config),
      style: '',
      children: [],
      box: { x: 0, y: 0, width: 0, height: 0 },
      shift: 0,
    };
    // The engine refuses children for a node that has a measure function, which is why texts and
    // fields must be leaves.
    if (isText(view) || isField(view)) laid.node.setMeasureFunc(measuredBy(laid));
    known.set(view.tag, laid);
    return laid;
  }
  function remove(laid: Laid) {
    laid.children.forEach(remove);
    // The node lives in the engine's own memory and has to be given back by hand. Nothing may use
    // the record afterwards, so its tag is forgotten too.
    laid.node.free();
    known.delete(laid.view.tag);
  }

  /** Brings the engine's record of a view up to date. A subtree that is the same object hasn't changed. */
  function sync(view: View): Laid {
    const old = known.get(view.tag);
    if (old?.view === view) return old;
    const laid = old ?? create(view);
    laid.view = view;
    // Props without a setter, such as colours, are left out: a change of them alone doesn't touch
    // the node's style.
    const style = JSON.stringify(Object.entries(view.props).filter(([name]) => setters.has(name)));
    if (style !== laid.style) {
      laid.style = style;
      applyStyle(laid);
    }
    if (isLeaf(view)) {
      // New words or another font don't show in the layout styles, so the engine must be told to
      // measure again. It accepts this only for nodes with a measure function, hence not for
      // pictures.
      if (isText(view) || isField(view)) laid.node.markDirty();
      return laid;
    }
    const children = view.children.filter(({ viewName }) => viewName !== 'RCTRawText').map(sync);
    if (children.length !== laid.children.length || children.some((one, at) => one !== laid.children[at])) {
      const gone = laid.children.filter((one) => !children.includes(one));
      // All children are detached first, since the engine doesn't insert a node that still has a
      // parent. Then those that are gone are freed, and the rest go in by their new order.
      for (const child of laid.children) laid.node.removeChild(child.node);
      gone.forEach(remove);
      children.forEach((child, at) => laid.node.insertChild(child.node, at));
      for (const child of children) child.parent = laid;
      laid.children = children;
    }
    return laid;
  }

  const paddingTop = ({ node }: Laid) => node.getComputedPadding(Edge.Top);

  /** Where a view's first line of text stands: on its letters, or by its lower edge, as the engine has it. */
  function baselineOf(laid: Laid, by: 'letters' | 'edge'): number {
    const { node, view, children } = laid;
    if (isText(view) && by === 'letters')
      return paddingTop(laid) + measureText(view, node.getComputedWidth(), sizeOfInner).baseline;
    // Without letters of its own a view takes the line of its first child in the flow, moved down
    // by that child's top. If there is none, its lower edge counts.
    const first = children.find((child) => child.view.props.position !== 'absolute');
    return first ? first.node.getComputedTop() + baselineOf(first, by) : node.getComputedHeight();
  }

  /** Moves the cells of a row from where the engine has put them to the common line of their letters. */
  function alignLetters({ view: { props }, children }: Laid) {
    if (props.alignItems !== 'baseline' || !String(props.flexDirection).startsWith('row')) return;
    const cells = children
      .filter(({ view }) => view.props.position !== 'absolute')
      .map((cell) => {
        const edge = baselineOf(cell, 'edge');
        return { cell, edge, letters: baselineOf(cell, 'letters'), line: cell.node.getComputedTop() + edge };
      });
    for (const { cell, edge, letters, line } of cells) {
      // A row that wraps has several lines, and each is aligned by itself. Less than one point of
      // difference is put down to rounding.
      const sameLine = cells.filter((other) => Math.abs(other.line - line) < 1);
      const highest = (of: 'edge' | 'letters') => Math.max(...sameLine.map((other) => other[of]));
      // Say two cells are 20 and 30 high with letters at 16 and 22. The engine aligns the lower
      // edges, with tops at 10 and 0. The first shifts by 22 - 30 - (16 - 20) = -4 to 6, the
      // second by 0, and both have their letters at 22.
      cell.shift = highest('letters') - highest('edge') - (letters - edge);
    }
  }

  /** Reads the new boxes, and lists the views that have one. */
  function read(laid: Laid, changed: View[]) {
    const { node } = laid;
    // The engine hasn't laid this node out again, so its whole subtree is skipped.
    if (!node.hasNewLayout()) return;
    node.markLayoutSeen();
    // Has to come before the children are read, because their tops include the shift.
    alignLetters(laid);
    const { left, width, height, ...computed } = node.getComputedLayout();
    const top = computed.top + laid.shift;
    const { box } = laid;
    if (left !== box.x || top !== box.y || width !== box.width || height !== box.height) {
      laid.box = { x: left, y: top, width, height };
      changed.push(laid.view);
    }
    if (node.getDisplay() !== Display.None) for (const child of laid.children) read(child, changed);
  }

  const root = create({ tag: 0, viewName: 'root', props: {}, handle: {}, children: [] });
  return {
    /** Lays the views out, and returns those whose box has changed. */
    update(views: View[]) {
      const { width, height } = screen;
      // A new object each time; `sync` would take the same one for an unchanged tree and stop
      // there.
      sync({ ...root.view, props: { width, height }, children: views });
      root.node.calculateLayout(width, height, Direction.LTR);
      const changed: View[] = [];
      read(root, changed);
      return changed;
    },
    /** A view's box inside its parent. A view that is gone or hidden has none. */
    boxOf: ({ tag }: Pick<View, 'tag'>): Box => known.get(tag)?.box ?? { x: 0, y: 0, width: 0, height: 0 },
    // The outermost views have the root with tag 0 as their parent. A view inside a text has none.
    parentOf: ({ tag }: Pick<View, 'tag'>): View | undefined => known.get(tag)?.parent?.view,
  };
}
export type Layout = ReturnType<typeof createLayout>;
