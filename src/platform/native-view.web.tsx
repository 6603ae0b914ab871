import type { ComponentType } from 'react';
import { View } from 'react-native';
import { standInViews } from './browser/views';
import type { NativeView, NativeViewName } from './native-view-type';

export type { NativeViewHandle } from './native-view-type';

/** In browsers: the preview's simulated view, or else an empty view of the same size. */
export function nativeView<Name extends NativeViewName>(name: Name): NativeView<Name> {
  return function ShellView({ ref, ...props }) {
    const StandIn = standInViews[name] as ComponentType<object> | undefined;
    return StandIn ? <StandIn {...props} {...{ ref }} /> : <View {...props} />;
  };
}
