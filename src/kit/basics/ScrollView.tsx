import type { Ref } from 'react';
import { ScrollView as NativeScrollView } from 'react-native';
import type { ScrollViewProps } from 'react-native';

// With an inset of 0, iOS sometimes shows the scroll indicator in the middle of the screen.
const insets = { right: 1, bottom: 1 };

/** Focusable, so that the keyboard can scroll it even when it holds only text. */
export const ScrollView = (props: ScrollViewProps & { ref?: Ref<NativeScrollView> }) => (
  <NativeScrollView tabIndex={0} scrollIndicatorInsets={insets} {...props} />
);
