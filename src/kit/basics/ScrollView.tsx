import { ScrollView as NativeScrollView } from 'react-native';
import type { ScrollViewProps } from 'react-native';

// At the very edge iPhones let the indicator jump to the middle of the screen.
const insets = { right: 1, bottom: 1 };

export const ScrollView = (props: ScrollViewProps & { ref?: React.Ref<NativeScrollView> }) => (
  <NativeScrollView scrollIndicatorInsets={insets} {...props} />
);
