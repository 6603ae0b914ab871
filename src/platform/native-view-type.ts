/*
 * Derives the props, events and ref commands of each native view from its entry in `NativeViews`,
 * so a component's types follow from its name alone.
 */
import type { ComponentType, Ref } from 'react';
import type { ViewProps } from 'react-native';
import type { NativeViews } from './contracts';

export type NativeViewName = keyof NativeViews;
type Commands<Name extends NativeViewName> = NativeViews[Name]['commands'];

/** The `ref` of a native view. */
export interface NativeViewHandle<Name extends NativeViewName> {
  /**
   * `input` is the named command's own parameter list: one declared as `(jump: ChapterJump) =>
   * void` takes its name and then exactly one jump.
   */
  command<Command extends keyof Commands<Name> & string>(
    name: Command,
    ...input: Commands<Name>[Command] extends (...input: infer Input) => void ? Input : never
  ): void;
}

export type NativeViewProps<Name extends NativeViewName> = ViewProps &
  NativeViews[Name]['props'] &
  NativeViews[Name]['events'] & { ref?: Ref<NativeViewHandle<Name>> };

export type NativeView<Name extends NativeViewName> = ComponentType<NativeViewProps<Name>>;

/** A preview's simulations of the shell's views. */
export type StandInViews = { [Name in NativeViewName]?: NativeView<Name> };
