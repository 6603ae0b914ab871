import type { ReactNode, Ref } from 'react';
import type { LayoutChangeEvent, StyleProp, View, ViewStyle } from 'react-native';

/** Where a control leads. The shell's `linkTo` and `linkToUrl` make one. */
export interface Link {
  /** With it the mobile site draws an `<a href>`, which the browser can copy or open in a new tab. */
  href?: string | undefined;
  /** Goes there inside the app. */
  open(): void;
}

export type PressableProps = Shared &
  /** A card that opens a page is a `link`. It may hold buttons, which a `button` may not. */
  (
    | { role: 'button' | 'link' | 'tab' | 'menuitem' | 'option'; checked?: undefined }
    | { role?: undefined; link: Link | undefined; checked?: undefined }
    | { role: 'checkbox' | 'radio' | 'switch'; checked: boolean }
  );

interface Shared {
  /** What assistive tech says. It stands for all that is drawn inside, so a goods card names its price too. */
  name: string;
  /**
   * For a card with more words than its name repeats in their order. Browsers then name it by what it shows, so
   * that voice control finds it by any of them; phones keep `name`.
   */
  namedByContent?: boolean;
  /** For what only opens an address. The role is then `link` unless another is given. */
  link?: Link;
  /** With a `link` it runs just before the link opens: the place for tracking. */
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
