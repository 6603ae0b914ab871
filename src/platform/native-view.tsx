import { useImperativeHandle, useRef, type ComponentType } from 'react';
import { findNodeHandle, requireNativeComponent, UIManager, type View } from 'react-native';
import type { NativeView, NativeViewName } from './native-view-type';

export type { NativeViewHandle } from './native-view-type';

/** Creates the component for a native view in `NativeViews`. Call it once, outside of any component. */
export function nativeView<Name extends NativeViewName>(name: Name): NativeView<Name> {
  const Host = requireNativeComponent(name) as ComponentType<object>;
  return function ShellView({ ref, ...props }) {
    // Keeps the last view when the ref is cleared: a covered screen's refs are detached, but its view still
    // takes commands.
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
