import type { ComponentType, Ref } from 'react';

/** Tells a native view to do something: the command's name and its arguments. */
export interface NativeViewHandle {
  command(name: string, ...input: unknown[]): void;
}

export type NativeView<Props> = ComponentType<Props & { ref?: Ref<NativeViewHandle> }>;
