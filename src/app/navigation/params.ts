import type { Params } from './types';

declare const holds: unique symbol;
/** A kind whose value has a type of the route's own; at run time it is only its word. */
type Typed<Word extends string, Value> = Word & { readonly [holds]: Value };
interface TypedKind<Word extends string> {
  <Value>(): Typed<Word, Value>;
  <Value>(required: '!'): Typed<`${Word}!`, Value>;
}
const typedKind = <Word extends string>(word: Word) => ((mark = '') => word + mark) as TypedKind<Word>;

/** A record or a list. An address carries it as JSON; a link may also write it with brackets, and so as texts. */
export const json = typedKind('json');
/** Only the app's own code can give it: it never stands in an address nor comes from one. Plain data outlives a reload. */
export const inApp = typedKind('inApp');
/** As `inApp`, and the browser's history doesn't keep it either: a person's data, a token. */
export const secret = typedKind('secret');

interface PlainKinds {
  text: string;
  /** Given as a number or a text, read as a text. */
  id: string;
  number: number;
  flag: boolean;
  /** The parameters of the route that the parameter `target` names. */
  targetParams: Params;
}
type Word = keyof PlainKinds | 'json' | 'inApp' | 'secret';
/** With "!" the screen can't do without it: where it is missing, the not-found page shows. */
export type ParamKinds = Readonly<Record<string, Word | `${Word}!`>>;

/** What every route takes. */
export const commonKinds = {
  /** The screen below loads again when this one is left. */
  reloadBack: 'flag',
  /** The browser's history never hears of this screen: a reload shows the page below. */
  transient: inApp<boolean>(),
} as const satisfies ParamKinds;

type Read<Kind> = Kind extends { readonly [holds]: infer Value }
  ? Value
  : PlainKinds[(Kind extends `${infer Bare}!` ? Bare : Kind) & keyof PlainKinds];
type Given<Kind> = Kind extends 'id' | 'id!' ? string | number : Read<Kind>;
type RequiredIn<Kinds> = {
  [Name in keyof Kinds]: Kinds[Name] extends `${string}!` ? Name : never;
}[keyof Kinds];
type OptionalIn<Kinds> = Exclude<keyof Kinds, RequiredIn<Kinds>>;
type Flat<Fields> = { [Name in keyof Fields]: Fields[Name] } & {};

/** The parameters as a screen reads them. */
export type ReadParams<Kinds> = Flat<
  { [Name in RequiredIn<Kinds>]: Read<Kinds[Name]> } & { [Name in OptionalIn<Kinds>]?: Read<Kinds[Name]> }
>;
/** The parameters as a caller gives them; null counts as not given. */
export type GivenParams<Kinds> = Flat<
  { [Name in RequiredIn<Kinds>]: Given<Kinds[Name]> } & {
    [Name in OptionalIn<Kinds>]?: Given<Kinds[Name]> | null;
  }
>;
