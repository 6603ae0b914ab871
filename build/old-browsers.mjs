// The oldest browsers that the mobile site supports, and the lint rule against features that they lack. The
// bundler rewrites newer syntax, and the type check refuses built-ins newer than ES2021 (tsconfig.web.json).

/**
 * iOS 14.5 and Chrome 87, as the bundler's target. Naming `chrome87` would only add a rewrite of every `?.` (1.5 KB of
 * the first load) for one bug of Chrome before 91, `f?.(...list, last)`. The linter refuses that form instead.
 */
export const oldestBrowsers = ['ios14.5', 'es2021'];

/**
 * Functions that one of these browsers lacks, by owning object. A journey buys a book with all of them
 * deleted.
 */
export const newerFunctions = {
  'Array.prototype': ['at', 'findLast', 'findLastIndex', 'toReversed', 'toSorted', 'toSpliced', 'with'],
  'String.prototype': ['at', 'isWellFormed', 'toWellFormed'],
  Array: ['fromAsync'],
  Object: ['hasOwn', 'groupBy'],
  Map: ['groupBy'],
  Promise: ['try', 'withResolvers'],
  Intl: ['DurationFormat', 'Segmenter', 'supportedValuesOf'],
  AbortSignal: ['abort', 'any', 'timeout'],
  'AbortSignal.prototype': ['throwIfAborted'],
  'Crypto.prototype': ['randomUUID'],
  'Document.prototype': ['startViewTransition'],
  'Element.prototype': ['checkVisibility', 'computedStyleMap', 'getHTML', 'moveBefore', 'setHTMLUnsafe'],
  'HTMLElement.prototype': ['hidePopover', 'showPopover', 'togglePopover'],
  'HTMLDialogElement.prototype': ['showModal'],
  'HTMLFormElement.prototype': ['requestSubmit'],
  'HTMLInputElement.prototype': ['showPicker'],
  'CanvasRenderingContext2D.prototype': ['roundRect'],
  Response: ['json'],
  URL: ['canParse', 'parse'],
  window: [
    'BroadcastChannel',
    'CompressionStream',
    'DecompressionStream',
    'OffscreenCanvas',
    'cancelIdleCallback',
    'cookieStore',
    'createImageBitmap',
    'reportError',
    'requestIdleCallback',
    'scheduler',
    'structuredClone',
  ],
};

/** Styles and events without which a page would break. Those that only add polish, like `overscrollBehavior`, may be used. */
const newerProperty = /^(aspectRatio|containerType|onScrollEnd)$/;
const newerInText =
  /aspect-ratio|\d[dsl]v[hw]\b|\dcq[whib]\b|overflow(-[xy])?: ?clip|color-mix\(|oklch\(|@container|@layer|^scrollend$/;
const lookbehind = /\(\?<[=!]/;

const newerMethods = Object.entries(newerFunctions).flatMap(([owner, names]) =>
  owner.endsWith('.prototype') ? names : [],
);

const features = {
  create(context) {
    const refuse = (node, what) => context.report({ node, message: `iOS 14.5 or Chrome 87 lacks ${what}.` });
    const checkText = (node, text) => {
      const [found] = newerInText.exec(text) ?? lookbehind.exec(text) ?? [];
      if (found) refuse(node, `"${found}"`);
    };
    return {
      Program() {
        for (const { identifier } of context.sourceCode.scopeManager.globalScope.through)
          if (newerFunctions.window.includes(identifier.name)) refuse(identifier, identifier.name);
      },
      CallExpression({ callee: { property } }) {
        if (newerMethods.includes(property?.name)) refuse(property, `.${property.name}()`);
      },
      'ChainExpression CallExpression'(call) {
        if (call.arguments.slice(0, -1).some(({ type }) => type === 'SpreadElement'))
          refuse(call, 'a spread before the last argument of an optional call');
      },
      MemberExpression({ object, property }) {
        const owner = object.name === 'globalThis' ? 'window' : object.name;
        if (Object.hasOwn(newerFunctions, owner) && newerFunctions[owner].includes(property.name))
          refuse(property, `${owner}.${property.name}`);
      },
      Property({ key, value }) {
        if (newerProperty.test(key.name)) refuse(key, key.name);
        if (/^overflow[XY]?$/.test(key.name) && value.value === 'clip') refuse(value, 'overflow: clip');
      },
      JSXAttribute({ name }) {
        if (newerProperty.test(name.name)) refuse(name, name.name);
      },
      Literal: (node) => checkText(node, node.regex?.pattern ?? String(node.value)),
      TemplateElement: (node) => checkText(node, node.value.raw),
    };
  },
};

export default { meta: { name: 'old-browsers' }, rules: { features } };
