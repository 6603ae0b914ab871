import vm from 'node:vm';

/** Globals that Hermes, the phones' engine, provides and a bare Node context lacks. */
const extras = { TextEncoder, atob, btoa };

/** Features that Node has and Hermes lacks. They are deleted, so that code using them fails here as on a phone. */
const missingInHermes = {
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

/** A VM context with the same features as Hermes, plus the given globals of the native shell. */
export function createEngine(globals: object) {
  const context = vm.createContext({ ...extras, ...globals });
  for (const [owner, names] of Object.entries(missingInHermes)) {
    for (const name of names) vm.runInContext(`delete ${owner}.${name}`, context);
  }
  return context;
}
