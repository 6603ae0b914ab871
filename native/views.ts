/*
 * Answers the calls that React Native's renderer makes to native code. The renderer creates and
 * clones views through `manager`, gathers the top ones in a child set and passes that to
 * `completeRoot`, which makes it the shown tree and commits it to the mounting. Events go the
 * other way, through `send` to the handler that the renderer registered. Positions in the window
 * come from the mounting, which also carries out the commands.
 */
import { eventsOf, refusalOf } from './addresses';
import { isBuiltInView } from './built-in';
import { createLayout, type Screen } from './layout';
import { createMounting, type Command } from './mounting';
import { shellViewsOf } from './shell-views';
import type { Flavour } from './system';

/** One native view as the renderer described it. */
export interface View {
  tag: number;
  viewName: string;
  props: Record<string, unknown>;
  /** React's own record of the view; events are delivered to it. */
  handle: object;
  children: View[];
}
type EventHandler = (handle: object, type: string, event: object) => void;

/**
 * Goes depth first and puts a parent before its children, all into one shared array.
 */
function flatten(views: View[], all: View[] = []) {
  for (const view of views) {
    all.push(view);
    flatten(view.children, all);
  }
  return all;
}

/**
 * The native side of React Native's renderer: keeps the view tree that a phone would show, lays it out and scrolls it.
 * An unknown view or command is reported to `onError`.
 */
export function createViews(platform: Flavour, screen: Screen, onError: (message: string) => void) {
  const shellViews = shellViewsOf(platform);
  const commands: Command[] = [];
  let shown: View[] = [];
  /** The same with all that they contain, once somebody asks. */
  let all: View[] | undefined;
  // Events sent before the renderer registers its handler are dropped silently.
  let deliver: EventHandler = () => {};
  const send = (view: View, type: string, event: object) => deliver(view.handle, type, event);
  const layout = createLayout(platform, screen);
  const mounting = createMounting(platform, screen.scale, layout, send);

  /** Loads the view's address as far as the app can tell. What a phone doesn't load is an error of the test. */
  function load(view: View) {
    const refusal = refusalOf(view);
    if (refusal) onError(`${view.viewName}: ${refusal}`);
    // The timer lets the current call end first: during `createNode` the renderer doesn't have the
    // view yet.
    for (const [type, event] of eventsOf(view, refusal)) setTimeout(() => send(view, type, event));
    return view;
  }

  const manager = {
    createNode(tag: number, viewName: string, _root: number, props: View['props'], handle: object): View {
      // An unknown view is reported but still created, so the rest of the tree can be built.
      if (!isBuiltInView(viewName) && !shellViews.has(viewName)) onError(`the shell has no view ${viewName}`);
      return load({ tag, viewName, props: props ?? {}, handle, children: [] });
    },
    // Clones keep the tag and the handle, so lookups by tag and events still work after a view's
    // object was replaced.
    cloneNode: (view: View) => ({ ...view }),
    // The default is a fresh array, so children appended to the clone don't end up in the original
    // too.
    cloneNodeWithNewChildren: (view: View, children: View[] = []) => ({ ...view, children }),
    cloneNodeWithNewProps(view: View, props: View['props']) {
      const next = { ...view, props: { ...view.props, ...props } };
      // `props` holds the changes alone, so a view that is merely restyled doesn't load its
      // address again. A removed address is falsy and loads nothing.
      const isNewAddress = ['source', 'src', 'newSource', 'uri', 'poster'].some((name) => props[name]);
      return isNewAddress ? load(next) : next;
    },
    // Called with (view, children, props) or with (view, props).
    cloneNodeWithNewChildrenAndProps: (
      view: View,
      first: View[] | View['props'],
      second?: View['props'],
    ) => ({
      ...view,
      children: second ? (first as View[]) : [],
      props: { ...view.props, ...(second ?? first) },
    }),
    createChildSet: (): View[] => [],
    appendChild(parent: View, child: View) {
      parent.children.push(child);
      return parent;
    },
    appendChildToSet: (set: View[], child: View) => void set.push(child),
    completeRoot(_root: number, set: View[]) {
      shown = set;
      // The flat list describes the previous tree; kept, it would make `all()` return views that
      // are gone.
      all = undefined;
      mounting.commit(set);
    },
    registerEventHandler(handler: EventHandler) {
      deliver = handler;
    },

    measure(view: View, answer: (...box: number[]) => void) {
      const { x, y, width, height } = mounting.placeOf(view);
      // React Native's `measure` answers with the place in the parent first and the place on the
      // page last, hence the two sources.
      const box = layout.boxOf(view);
      answer(box.x, box.y, width, height, x, y);
    },
    measureInWindow(view: View, answer: (...box: number[]) => void) {
      const { x, y, width, height } = mounting.placeOf(view);
      answer(x, y, width, height);
    },
    measureLayout(view: View, outer: View, _fail: () => void, answer: (...box: number[]) => void) {
      // Both places are in the window, so their difference is the place within `outer`: 50 in a
      // view that starts at 20 gives 30.
      const [{ x, y, width, height }, from] = [mounting.placeOf(view), mounting.placeOf(outer)];
      answer(x - from.x, y - from.y, width, height);
    },
    getBoundingClientRect(view: View) {
      const { x, y, width, height } = mounting.placeOf(view);
      return [x, y, width, height];
    },
    compareDocumentPosition: () => 0,
    findShadowNodeByTag_DEPRECATED: (tag: number) => flatten(shown).find((view) => view.tag === tag) ?? null,
    setNativeProps() {},
    dispatchCommand(view: View, name: string, input: unknown[]) {
      // A view without an entry in `shellViews` isn't checked. An undeclared command is reported,
      // yet still recorded and passed on.
      const declared = shellViews.get(view.viewName)?.commands;
      if (declared && !(name in declared)) onError(`${view.viewName} has no command ${name}`);
      commands.push({ view, name, input });
      mounting.command({ view, name, input });
    },
    sendAccessibilityEvent() {},
    configureNextLayoutAnimation() {},
    setIsJSResponder() {},

    unstable_DefaultEventPriority: 32,
    unstable_DiscreteEventPriority: 2,
    unstable_ContinuousEventPriority: 8,
    unstable_IdleEventPriority: 268435456,
    unstable_getCurrentEventPriority: () => 32,
  };

  // `roots` and `all` are functions because each commit replaces the tree; plain values would stay
  // at the empty one from the start.
  return { manager, commands, roots: () => shown, all: () => (all ??= flatten(shown)), send, mounting };
}
