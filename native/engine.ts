import vm from 'node:vm';

/** Globals that Hermes, the phones' engine, provides and a bare Node context lacks. */
const extras = { TextEncoder, atob, btoa };

/** Features that Node has and Hermes lacks. They are deleted, so that code using them fails here as on a phone. */
const missingInHermes = {
  globalThis: ['WebAssembly', 'SharedArrayBuffer', 'Atomics', 'FinalizationRegistry', 'Iterator'],
  Array: ['fromAsync'],
  'Array.prototype': ['toSorted'],
  'Object.getPrototypeOf(Uint8Array).prototype': ['toSorted', 'toReversed', 'with'],
  'String.prototype': ['toWellFormed'],
  Object: ['groupBy'],
  Map: ['groupBy'],
  Intl: ['DisplayNames', 'ListFormat', 'Locale', 'PluralRules', 'RelativeTimeFormat', 'Segmenter'],
};

/** The texts that Hermes reads as dates: ISO forms, and those of `toString` and `toUTCString`. */
const readableDate =
  /^(\d{4}|[+-]\d{6})(-\d\d){0,2}([T ]\d\d:\d\d(:\d\d(\.\d+)?)?(Z|[+-]\d\d:?\d\d)?)?$|^[A-Z][a-z]{2},? .+ \d{4} \d\d:\d\d:\d\d GMT/;

/** Makes this `Date` refuse the texts that Hermes can't read, such as "2026/12/26". */
function readDatesAsHermes(standard: DateConstructor) {
  const { parse } = standard;
  standard.parse = (text) => (readableDate.test(text) ? parse(text) : Number.NaN);
  const limited = new Proxy(standard, {
    construct: (_date, input, caller) =>
      Reflect.construct(
        standard,
        input.length === 1 && typeof input[0] === 'string' ? [standard.parse(input[0])] : input,
        caller,
      ) as Date,
  });
  standard.prototype.constructor = limited;
  return limited;
}

/** A VM context with the same features as Hermes, plus the given globals of the native shell. */
export function createEngine(globals: object) {
  const context = vm.createContext({ ...extras, ...globals });
  for (const [owner, names] of Object.entries(missingInHermes)) {
    for (const name of names) vm.runInContext(`delete ${owner}.${name}`, context);
  }
  context.Date = readDatesAsHermes(vm.runInContext('Date', context) as DateConstructor);
  return context;
}
