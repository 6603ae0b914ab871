import vm from 'node:vm';

/** What Hermes, the phones' engine, has beyond the language, and a bare context of Node lacks. */
const extras = { TextEncoder, atob, btoa };

/** What Node's engine has and Hermes doesn't. Code that needs one of them must fail here as it would on a phone. */
const lacking = {
  globalThis: ['WebAssembly', 'SharedArrayBuffer', 'Atomics', 'FinalizationRegistry', 'Iterator'],
  Array: ['fromAsync'],
  'Array.prototype': ['toSorted', 'toReversed', 'toSpliced', 'with'],
  'Object.getPrototypeOf(Uint8Array).prototype': ['toSorted', 'toReversed', 'with'],
  'Set.prototype': ['union', 'intersection', 'difference', 'symmetricDifference', 'isSubsetOf'],
  'String.prototype': ['isWellFormed', 'toWellFormed'],
  Object: ['groupBy'],
  Map: ['groupBy'],
  Intl: ['DisplayNames', 'ListFormat', 'Locale', 'PluralRules', 'RelativeTimeFormat', 'Segmenter'],
};

/** A context that offers what the phones' engine does, and the given globals of the native shell. */
export function createEngine(globals: object) {
  const context = vm.createContext({ ...extras, ...globals });
  for (const [owner, names] of Object.entries(lacking)) {
    for (const name of names) vm.runInContext(`delete ${owner}.${name}`, context);
  }
  return context;
}
