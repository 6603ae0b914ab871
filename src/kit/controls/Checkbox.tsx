/*
 * Draws a tick box, either as an icon or as a bordered square, and makes it pressable only when a
 * change handler is given. The ticked state comes from `useControlled`, and both the drawing and
 * the press handler read that one value. The drawing is built once and then placed in a plain View
 * or in a Pressable, so the two forms look alike.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { plainText } from '../basics/plain-text';
import { Pressable } from '../basics/Pressable';
import { Text } from '../basics/Text';
import { Svg } from '../icons/Svg';
import { MAX_WIDTH, createStyles } from '../styles';
import { theme } from '../theme';
import { useControlled } from './use-controlled';

interface Looks {
  checked?: boolean;
  defaultChecked?: boolean;
  disabled?: boolean;
  /** A square box, for multiple choice. */
  square?: boolean;
  /** False: the icon keeps its own colours. */
  isAddColor?: boolean;
  /** A fill behind the icon, for boxes on pictures. */
  backgroundColor?: string;
  style?: StyleProp<ViewStyle>;
}
/**
 * The union makes a pressable box carry an accessible name: either the children are a string,
 * which can serve as the name, or `name` is required. The display form takes no name, because its
 * plain View does not use one.
 */
type CheckboxProps = Looks &
  (
    | { onChange(checked: boolean): void; children: string; name?: string }
    | { onChange(checked: boolean): void; children?: ReactNode; name: string }
    /** Display only: the surrounding control handles the press. */
    | { onChange?: undefined; children?: ReactNode; name?: undefined }
  );

/**
 * A disabled box still shows whether it is ticked: `iconOf(true, true)` gives 'xuanzhongdisable'
 * and `iconOf(false, true)` gives 'bukexuanzhong'.
 */
const iconOf = (checked: boolean, disabled?: boolean) => {
  if (checked) return disabled ? 'xuanzhongdisable' : 'xuanze';
  return disabled ? 'bukexuanzhong' : 'weixuanze';
};

export function Checkbox({
  checked,
  defaultChecked = false,
  disabled,
  square,
  isAddColor = true,
  backgroundColor,
  style,
  onChange,
  name,
  children,
}: CheckboxProps) {
  const [ticked, setTicked] = useControlled(checked, defaultChecked);
  // Gray is left for a box that is unticked and enabled. Only the icon form uses this tint; the
  // square takes its colours from the styles.
  const tint = ticked || disabled ? theme.brand_primary : theme.gray;
  const drawing = (
    <>
      {square ? (
        <View style={[styles.square, ticked && styles.ticked, disabled && styles.disabled]}>
          {ticked && <Svg type="duigou" size={12} color={theme.white} />}
        </View>
      ) : (
        <View style={disabled && styles.disabled}>
          {backgroundColor ? <View style={[styles.placeholderWrap, { backgroundColor }]} /> : null}
          <Svg type={iconOf(ticked, disabled)} size={20} color={isAddColor ? tint : undefined} />
        </View>
      )}
      {typeof children === 'string' ? <Text style={styles.iconRight}>{children}</Text> : children}
    </>
  );
  // Without a handler there is no checkbox role and no press target, so the box does not compete
  // with the control around it.
  if (!onChange) return <View style={[styles.wrapper, style]}>{drawing}</View>;
  const flip = () => {
    // Both calls use `ticked` from the same render, so the stored and the reported value agree.
    setTicked(!ticked);
    onChange(!ticked);
  };
  return (
    <Pressable
      role="checkbox"
      name={name ?? plainText(children)}
      checked={ticked}
      disabled={disabled}
      feedback="none"
      onPress={flip}
      style={[styles.wrapper, style]}
    >
      {drawing}
    </Pressable>
  );
}

const styles = createStyles({
  wrapper: { maxWidth: MAX_WIDTH, flexDirection: 'row', alignItems: 'center', minWidth: 24, minHeight: 24 },
  placeholderWrap: { position: 'absolute', top: 3, right: 3, bottom: 3, left: 3, borderRadius: 14 },
  square: {
    width: 16,
    height: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: theme.radius_xs,
    borderWidth: 1,
    borderColor: theme.gray,
  },
  ticked: { borderColor: theme.brand_primary, backgroundColor: theme.brand_primary },
  disabled: { opacity: 0.4 },
  iconRight: { flexShrink: 1, marginLeft: theme.space_sm },
});
