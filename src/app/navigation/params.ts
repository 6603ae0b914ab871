import type { Params } from './types';

declare const holds: unique symbol;
/** A parameter kind with a route-specific value type. At run time it is just the kind's name. */
type Typed<Word extends string, Value> = Word & { readonly [holds]: Value };
interface TypedKind<Word extends string> {
  <Value>(): Typed<Word, Value>;
  <Value>(required: '!'): Typed<`${Word}!`, Value>;
}
const typedKind = <Word extends string>(word: Word) => ((mark = '') => word + mark) as TypedKind<Word>;

/** The fields that a record in an address may have, each with its kind. */
type Fields = Readonly<Record<string, 'text' | 'id' | 'number' | 'flag'>>;
/** A record, a list of records, or a record of any texts and numbers. */
export type JsonShape = Fields | readonly [Fields] | 'any texts';
type ValueOf<Shape> = Shape extends readonly [infer Row]
  ? readonly ValueOf<Row>[]
  : Shape extends Fields
    ? { [Name in keyof Shape]?: PlainKinds[Shape[Name]] }
    : Readonly<Record<string, string | number | undefined>>;
interface JsonKind<Value = unknown> {
  readonly [holds]?: Value;
  readonly json: JsonShape;
  readonly isRequired: boolean;
}

/**
 * A record or a list: `json({ recommendSource: 'text' })`. URLs carry it as JSON or in bracket notation. A screen
 * gets only the declared fields, each converted to its kind.
 */
export function json<const Shape extends JsonShape>(shape: Shape): JsonKind<ValueOf<Shape>>;
export function json<const Shape extends JsonShape>(
  shape: Shape,
  required: '!',
): JsonKind<ValueOf<Shape>> & { readonly isRequired: true };
export function json(shape: JsonShape, required?: '!') {
  return { json: shape, isRequired: !!required };
}
/** Can be set only by the app's own code: never written to or read from a URL. Plain data survives a reload. */
export const inApp = typedKind('inApp');
/** Like `inApp`, but also left out of the browser's history. For personal data and tokens. */
export const secret = typedKind('secret');

interface PlainKinds {
  text: string;
  /** Passed as a number or a string, read as a string. */
  id: string;
  number: number;
  flag: boolean;
  /** The parameters for the route named by the `target` parameter. */
  targetParams: Params;
}
type Word = keyof PlainKinds | 'inApp' | 'secret';
/** "!" marks a required parameter: without it, the not-found page shows. */
type DeclaredKind = Word | `${Word}!` | JsonKind;
export type ParamKinds = Readonly<Record<string, DeclaredKind>>;

/** A declared kind, without its mark. */
export interface ParamKind {
  word: string;
  isRequired: boolean;
  shape?: JsonShape;
}
export const kindOf = (kind: DeclaredKind): ParamKind =>
  typeof kind === 'string'
    ? { word: kind.replace('!', ''), isRequired: kind.endsWith('!') }
    : { word: 'json', isRequired: kind.isRequired, shape: kind.json };

/** The parameters that every route accepts. */
export const commonKinds = {
  /** The screen below reloads when this one closes. */
  reloadBack: 'flag',
  /** The screen gets no browser history entry: a reload shows the page below. */
  transient: inApp<boolean>(),
} as const satisfies ParamKinds;

type Read<Kind> = Kind extends { readonly [holds]?: infer Value }
  ? Value
  : PlainKinds[(Kind extends `${infer Bare}!` ? Bare : Kind) & keyof PlainKinds];
type Given<Kind> = Kind extends 'id' | 'id!' ? string | number : Read<Kind>;
type RequiredIn<Kinds> = {
  [Name in keyof Kinds]: Kinds[Name] extends `${string}!` | { readonly isRequired: true } ? Name : never;
}[keyof Kinds];
type OptionalIn<Kinds> = Exclude<keyof Kinds, RequiredIn<Kinds>>;
type Flat<Fields> = { [Name in keyof Fields]: Fields[Name] } & {};

/** The parameters as a screen reads them. */
export type ReadParams<Kinds> = Flat<
  { [Name in RequiredIn<Kinds>]: Read<Kinds[Name]> } & { [Name in OptionalIn<Kinds>]?: Read<Kinds[Name]> }
>;
/** The parameters as a caller passes them; null counts as missing. */
export type GivenParams<Kinds> = Flat<
  { [Name in RequiredIn<Kinds>]: Given<Kinds[Name]> } & {
    [Name in OptionalIn<Kinds>]?: Given<Kinds[Name]> | null;
  }
>;
