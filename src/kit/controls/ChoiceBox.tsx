import { useEffect, useEffectEvent, useRef } from 'react';
import type { ReactNode } from 'react';
import { PixelRatio } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { Pressable } from '../basics/Pressable';
import { createStyles } from '../styles';
import { theme } from '../theme';

interface ChoiceBoxProps<Value> {
  /** What is chosen with it, for assistive tech. */
  name: string;
  checked?: boolean;
  disabled?: boolean;
  /** A ticked box can be unticked by a press. */
  cancel?: boolean;
  /** Told the wanted value, then the three that the owner tells its boxes apart by. The owner sets `checked`. */
  onChange?(checked: boolean, checkValue?: Value, checkKey?: string, val?: unknown): void;
  checkValue?: Value;
  checkKey?: string;
  val?: unknown;
  /** Acts once as if pressed, when it appears. */
  select?: boolean;
  borderColor?: string;
  checkedBorderColor?: string;
  defaultStyle?: StyleProp<ViewStyle>;
  checkedStyle?: StyleProp<ViewStyle>;
  disabledStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A border around any content, that shows whether it is chosen. */
export function ChoiceBox<Value>({
  name,
  checked = false,
  disabled = false,
  cancel = false,
  onChange,
  checkValue,
  checkKey,
  val,
  select,
  borderColor,
  checkedBorderColor,
  defaultStyle,
  checkedStyle,
  disabledStyle,
  style,
  children,
}: ChoiceBoxProps<Value>) {
  const press = () => {
    if (disabled || (checked && !cancel)) return;
    onChange?.(!checked, checkValue, checkKey, val);
  };
  const hasActed = useRef(!select);
  const act = useEffectEvent(press);
  useEffect(() => {
    if (hasActed.current) return;
    hasActed.current = true;
    act();
  }, []);

  const look = () => {
    if (disabled) return disabledStyle ?? styles.disabled;
    if (checked) return checkedBorderColor ? { borderColor: checkedBorderColor } : checkedStyle;
    return borderColor ? { borderColor } : (defaultStyle ?? styles.unchecked);
  };
  return (
    <Pressable
      role="checkbox"
      name={name}
      checked={checked}
      disabled={disabled}
      onPress={press}
      style={[styles.box, { borderWidth: 2 / PixelRatio.get() }, look(), style]}
    >
      {children}
    </Pressable>
  );
}

const styles = createStyles({
  box: { borderRadius: 2, borderStyle: 'solid', borderColor: theme.brand_primary },
  unchecked: { borderColor: theme.primary_background },
  disabled: { borderStyle: 'dashed', borderColor: theme.color_border, backgroundColor: theme.white },
});
