/*
 * Draws a button by combining three independent choices: `size` picks the shape and caption style,
 * `type` the background, border and ink, and `width` an optional fixed width. Simple children are
 * joined into one caption, which also serves as the accessible name, while other content is
 * rendered as given. Presses and links are handed to `Pressable`. Loading blocks presses just as
 * `disabled` does, but keeps the normal colours and adds a spinner.
 */
import type { ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { Pressable } from '../basics/Pressable';
import type { Link } from '../basics/pressable-props';
import { Text } from '../basics/Text';
import { useFormLock } from '../forms/form-lock';
import { ActivityIndicator } from '../marks/ActivityIndicator';
import { MAX_WIDTH, createStyles } from '../styles';
import { theme } from '../theme';

type Caption = string | number | readonly (string | number)[];

interface Looks {
  type?: 'primary' | 'ghost' | 'warning' | 'default';
  /** `large` fills its row, `global` is the bottom button of a sheet or page, `small` is inline. */
  size?: 'large' | 'small' | 'global';
  /** `fixed`: the standard width of a single button under a message. */
  width?: 'fixed';
  disabled?: boolean;
  /** While loading, the caption stays and presses are ignored. */
  loading?: boolean;
  /** For a button that only navigates. */
  link?: Link;
  onClick?(): void;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  testID?: string;
}
/**
 * The name is optional only when the children are a plain caption, from which it can be derived.
 * Other content must bring its own.
 */
export type ButtonProps = Looks &
  ({ children: Caption; name?: string } | { children: ReactNode; name: string });

/**
 * JSX passes text mixed with values as an array, so an array counts as a caption if all its parts
 * are strings or numbers. One element or null among them makes it ordinary content.
 */
const isCaption = (children: unknown): children is Caption =>
  ['string', 'number'].includes(typeof children) ||
  (Array.isArray(children) && children.every((part) => ['string', 'number'].includes(typeof part)));

const shapes = createStyles({
  medium: { height: 40, paddingHorizontal: 16, borderRadius: 20 },
  large: { height: 44, paddingHorizontal: 20, borderRadius: 22, alignSelf: 'stretch' },
  small: { height: 28, paddingHorizontal: 12, borderRadius: 14 },
  global: { height: 48, alignSelf: 'stretch' },
});
const captions = createStyles({
  medium: { fontSize: theme.font_size_heading },
  large: { fontSize: theme.font_size_subtitle, fontWeight: '500' },
  small: { fontSize: theme.font_size_subhead },
  global: { fontSize: theme.font_size_subtitle, fontWeight: '500' },
});
/**
 * The transparent border takes up the same 1 unit as a visible one, so buttons of different types
 * keep the same size.
 */
const styles = createStyles({
  button: {
    maxWidth: MAX_WIDTH,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderWidth: 1,
    borderColor: 'transparent',
  },
  fixed: { width: 160, alignSelf: 'center' },
  disabled: { backgroundColor: theme.fill_disabled, borderColor: 'transparent' },
});
const faces = {
  primary: { backgroundColor: theme.brand_primary },
  warning: { backgroundColor: theme.white, borderColor: theme.ghost_button_border_color },
  ghost: { backgroundColor: 'transparent', borderColor: theme.ghost_button_border_color },
  default: { backgroundColor: theme.white, borderColor: theme.gainsboro },
};
/**
 * Colours both the caption and the spinner. Children that aren't a caption don't receive it and
 * must set their own.
 */
const inks = {
  primary: theme.white,
  warning: theme.brand_primary,
  ghost: theme.brand_primary,
  default: theme.color_text_base,
};

export function Button({
  type = 'default',
  size,
  width,
  disabled,
  loading,
  link,
  onClick,
  style,
  textStyle,
  name,
  children,
  testID,
}: ButtonProps) {
  const shape = size ?? 'medium';
  const color = disabled ? theme.gray : inks[type];
  // Wrapping and flattening treats one value and an array alike: `['Buy ', 3]` becomes `Buy 3`,
  // and `5` becomes `5`. The result is undefined for other content, which is how the render below
  // tells the two apart.
  const caption = isCaption(children) ? [children].flat().join('') : undefined;
  // Called on every render with a boolean, since a hook can't be placed behind a condition.
  useFormLock(!!loading);
  // Later styles win, so the disabled look replaces the background and border of the type, and the
  // caller's `style` overrides everything.
  return (
    <Pressable
      role={link ? 'link' : 'button'}
      link={link}
      name={name ?? caption ?? ''}
      disabled={disabled || loading}
      onPress={onClick}
      testID={testID}
      style={[
        styles.button,
        shapes[shape],
        faces[type],
        width === 'fixed' && styles.fixed,
        disabled && styles.disabled,
        style,
      ]}
    >
      {loading ? <ActivityIndicator size="small" color={color} /> : null}
      {caption === undefined ? (
        children
      ) : (
        <Text numberOfLines={1} style={[captions[shape], { color }, textStyle]}>
          {caption}
        </Text>
      )}
    </Pressable>
  );
}
