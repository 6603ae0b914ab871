import type { ReactNode, Ref } from 'react';
import type { LayoutChangeEvent, StyleProp, View, ViewStyle } from 'react-native';

export type PressableProps = Shared &
  /** A card that opens a page is a `link`. It may hold buttons, which a `button` may not. */
  (
    | { role: 'button' | 'link' | 'tab' | 'menuitem' | 'option'; checked?: undefined }
    | { role: 'checkbox' | 'radio' | 'switch'; checked: boolean }
  );

interface Shared {
  /** What assistive tech says. It stands for all that is drawn inside, so a goods card names its price too. */
  name: string;
  onPress?(): void;
  onLongPress?(): void;
  disabled?: boolean;
  /** Chosen among its neighbours. */
  selected?: boolean;
  expanded?: boolean;
  /** `fade` for what stands alone, `shade` for rows that fill a line, `none` where the drawing itself answers. */
  feedback?: 'fade' | 'shade' | 'none';
  /** Keeps the touch area to what is drawn, where neighbours above or below lie close. */
  tight?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  onLayout?(event: LayoutChangeEvent): void;
  testID?: string;
  ref?: Ref<View>;
}
