import type { ComponentType, Ref } from 'react';
import { View } from 'react-native';
import { NativeViews } from './browser/views';
import type { NativeView, NativeViewHandle } from './native-view-type';

export type { NativeView, NativeViewHandle } from './native-view-type';

/** Browsers draw the preview's stand-in, or an empty place of the same size. */
export function nativeView<Props extends object>(name: string): NativeView<Props> {
  return function ShellView({ ref, ...props }: Props & { ref?: Ref<NativeViewHandle> }) {
    const StandIn = NativeViews[name] as ComponentType<object> | undefined;
    return StandIn ? <StandIn {...props} {...{ ref }} /> : <View {...props} />;
  };
}
