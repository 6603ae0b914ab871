import { isBuiltInView } from './built-in';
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
/** A command that a view has received. */
interface Command {
  viewName: string;
  name: string;
  input: unknown[];
}
type EventHandler = (handle: object, type: string, event: object) => void;

const screen = { width: 390, height: 844 };
const flatten = (views: View[]): View[] => views.flatMap((view) => [view, ...flatten(view.children)]);

/**
 * The native side of React Native's renderer: keeps the view tree that a phone would show. There is no
 * layout; every view is as large as the screen. An unknown view or command is reported to `onError`.
 */
export function createViews(platform: Flavour, onError: (message: string) => void) {
  const shellViews = shellViewsOf(platform);
  const commands: Command[] = [];
  let shown: View[] = [];
  let deliver: EventHandler = () => {};
  const { width, height } = screen;

  const manager = {
    createNode(tag: number, viewName: string, _root: number, props: View['props'], handle: object): View {
      if (!isBuiltInView(viewName) && !shellViews.has(viewName)) onError(`the shell has no view ${viewName}`);
      return { tag, viewName, props: props ?? {}, handle, children: [] };
    },
    cloneNode: (view: View) => ({ ...view }),
    cloneNodeWithNewChildren: (view: View, children: View[] = []) => ({ ...view, children }),
    cloneNodeWithNewProps: (view: View, props: View['props']) => ({
      ...view,
      props: { ...view.props, ...props },
    }),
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
    },
    registerEventHandler(handler: EventHandler) {
      deliver = handler;
    },

    measure: (_view: View, answer: (...box: number[]) => void) => answer(0, 0, width, height, 0, 0),
    measureInWindow: (_view: View, answer: (...box: number[]) => void) => answer(0, 0, width, height),
    measureLayout: (_view: View, _in: View, _fail: () => void, answer: (...box: number[]) => void) =>
      answer(0, 0, width, height),
    getRelativeLayoutMetrics: () => [0, 0, width, height],
    getBoundingClientRect: () => [0, 0, width, height],
    compareDocumentPosition: () => 0,
    findShadowNodeByTag_DEPRECATED: (tag: number) => flatten(shown).find((view) => view.tag === tag) ?? null,
    setNativeProps() {},
    dispatchCommand({ viewName }: View, name: string, input: unknown[]) {
      const declared = shellViews.get(viewName)?.commands;
      if (declared && !(name in declared)) onError(`${viewName} has no command ${name}`);
      commands.push({ viewName, name, input });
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

  return {
    manager,
    commands,
    all: () => flatten(shown),
    send: (view: View, type: string, event: object) => deliver(view.handle, type, event),
  };
}
