import type { ReactNode, Ref } from 'react';
import type { LayoutChangeEvent, StyleProp, View, ViewStyle } from 'react-native';

/** A control's link target. Create one with the shell's `linkTo` or `linkToUrl`. */
export interface Link {
  /** If set, the mobile site renders an `<a href>`, which the user can copy or open in a new tab. */
  href?: string | undefined;
  /** Navigates to the target inside the app. */
  open(): void;
}

export type PressableProps = Shared &
  /**
   * Use `link` for a card that opens a page. Its buttons lie beside it, as an overlay: a phone's screen reader takes
   * a control for one element, and doesn't find what is inside.
   */
  (
    | { role: 'button' | 'link' | 'tab' | 'menuitem' | 'option'; checked?: undefined }
    | { role?: undefined; link: Link | undefined; checked?: undefined }
    | { role: 'checkbox' | 'radio' | 'switch'; checked: boolean }
  );

interface Shared {
  /** The accessible name. It replaces all content for screen readers, so an item card must include its price. */
  name: string;
  /**
   * For a card whose visible text isn't fully repeated in `name`. Browsers then use the content as the
   * accessible name, so that voice control matches any visible word. Phones still use `name`.
   */
  namedByContent?: boolean;
  /** For a control that only navigates. The role then defaults to `link`. */
  link?: Link;
  /** With a `link`, this runs just before the link opens; use it for tracking. */
  onPress?(): void;
  onLongPress?(): void;
  disabled?: boolean;
  /** Whether this is the selected tab, option or button of its group. */
  selected?: boolean;
  expanded?: boolean;
  /**
   * The pressed style: `fade` for standalone controls, `shade` for full-width rows, `none` for controls with their
   * own.
   */
  feedback?: 'fade' | 'shade' | 'none';
  /** Doesn't enlarge the touch area. For controls with close neighbours above or below. */
  tight?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  onLayout?(event: LayoutChangeEvent): void;
  testID?: string;
  ref?: Ref<View>;
}
