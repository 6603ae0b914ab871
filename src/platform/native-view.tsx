import { useImperativeHandle, useRef, type ComponentType } from 'react';
import { findNodeHandle, requireNativeComponent, UIManager, type View } from 'react-native';
import type { NativeView, NativeViewName } from './native-view-type';

export type { NativeViewHandle } from './native-view-type';

/** A view that the shell draws, by its name in `NativeViews`. Make it once, outside of components. */
export function nativeView<Name extends NativeViewName>(name: Name): NativeView<Name> {
  const Host = requireNativeComponent(name) as ComponentType<object>;
  return function ShellView({ ref, ...props }) {
    // Kept while the screen is covered and its refs are let go: the view is still there, and takes commands.
    const host = useRef<View>(null);
    useImperativeHandle(ref, () => ({
      command: (command, ...input) =>
        UIManager.dispatchViewManagerCommand(findNodeHandle(host.current), command, input),
    }));
    return (
      <Host {...props} {...{ ref: (view: View | null) => void (host.current = view ?? host.current) }} />
    );
  };
}
