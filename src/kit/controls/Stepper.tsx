/*
 * Lets a count be changed by two buttons or by typing, and keeps it between `min` and `max`. Both
 * ways go through `settle`, which limits the number, stores it and reports it if it changed. While
 * the user types, a separate draft text covers the count, so the field can hold something that is
 * not yet a valid number. Leaving the field or pressing a button drops the draft, and the count
 * shows again.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { Pressable } from '../basics/Pressable';
import { ControlledTextInput } from '../forms/ControlledTextInput';
import { Svg } from '../icons/Svg';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { useControlled } from './use-controlled';

interface StepperProps {
  value?: number;
  defaultValue?: number;
  min?: number;
  max?: number;
  step?: number;
  disabled?: boolean;
  showNumber?: boolean;
  /** The accessible name: what is counted. */
  name?: string;
  /** `isTyped`: the value was typed, and more digits may follow until the field loses focus. */
  onChange?(value: number, isTyped: boolean): void;
  onFocus?(): void;
  onBlur?(): void;
  style?: StyleProp<ViewStyle>;
}

/**
 * `clamp(120, 2, 30)` gives 30 and `clamp(1, 2, 30)` gives 2. The lower limit is applied last, so
 * it wins if `min` is above `max`.
 */
const clamp = (value: number, min: number, max: number) => Math.max(min, Math.min(max, value));

export function Stepper({
  value,
  defaultValue,
  min = 0,
  max = Number.MAX_SAFE_INTEGER,
  step = 1,
  disabled,
  showNumber = true,
  name = '数量',
  onChange,
  onFocus,
  onBlur,
  style,
}: StepperProps) {
  // Without a default the count starts at `min`.
  const [shown, setShown] = useControlled(value, defaultValue ?? min);
  // The draft text, which may be empty or out of range while it is typed.
  const [draft, setDraft] = useState<string>();
  // Only changes the look of the field.
  const [isFocused, setFocused] = useState(false);
  // Reports only a real change: at 30 with a `max` of 30, typing 120 yields 30 again and
  // `onChange` stays quiet. The number kept is returned so that `type` can write it back into the
  // field.
  const settle = (next: number, isTyped: boolean) => {
    const kept = clamp(next, min, max);
    setShown(kept);
    if (kept !== shown) onChange?.(kept, isTyped);
    return kept;
  };
  // Commas and the Chinese full stop count as a decimal point, and other non-digits are dropped.
  // "1,5" becomes "1.5", of which 1 is the count and ".5" stays in the draft. Both groups of the
  // pattern are optional, so it matches any text and the `!` holds.
  const type = (text: string) => {
    // Keep a typed fraction in the field until blur. Dropping the point at once would turn "1.5" into "15".
    const [, digits = '', fraction = ''] = /^(\d*)(\.\d*)?/.exec(
      text.replace(/[。,，]/g, '.').replace(/[^\d.]/g, ''),
    )!;
    const typed = Number(digits);
    // A number below `min` is not raised yet, because more digits may follow. With a `min` of 2,
    // "1" waits as a draft and "12" is then reported. A number above `max` is cut at once, since
    // more digits would only make it larger.
    if (!digits || typed < min) setDraft(digits + fraction);
    else setDraft(settle(typed, true) + fraction);
  };
  // Settles what typing left open: with a `min` of 2, a draft of "1" becomes 2. An empty or
  // untouched draft parses to NaN, so the count stays as it was. `parseInt` also drops a typed
  // fraction.
  const leave = () => {
    const typed = Number.parseInt(draft ?? '', 10);
    if (!Number.isNaN(typed)) settle(typed, true);
    setFocused(false);
    setDraft(undefined);
    onBlur?.();
  };
  // Starts from the settled count, not from the draft. The draft has to go, or it would hide the
  // new number.
  const move = (by: number) => {
    setDraft(undefined);
    settle(shown + by, false);
  };
  return (
    <View style={[styles.stepper, style]} role="group" aria-label={name}>
      <Turn
        type="minus"
        name={`减少${name}`}
        disabled={disabled || shown <= min}
        onPress={() => move(-step)}
      />
      {showNumber && (
        <ControlledTextInput
          name={name}
          content="digits"
          value={draft ?? String(shown)}
          editable={!disabled}
          selectTextOnFocus
          onChange={type}
          onFocus={() => {
            setFocused(true);
            onFocus?.();
          }}
          onBlur={leave}
          style={[styles.number, isFocused && styles.focused, disabled && styles.off]}
        />
      )}
      <Turn type="plus" name={`增加${name}`} disabled={disabled || shown >= max} onPress={() => move(step)} />
    </View>
  );
}

interface TurnProps {
  type: 'minus' | 'plus';
  name: string;
  disabled?: boolean;
  onPress(): void;
}
/**
 * The caller decides when the button is disabled: minus at or below `min`, plus at or above `max`.
 */
const Turn = ({ type, name, disabled, onPress }: TurnProps) => (
  <Pressable role="button" name={name} disabled={disabled} onPress={onPress} style={styles.turn}>
    <Svg type={type} size={14} color={disabled ? theme.color_text_disabled : theme.color_text_base} />
  </Pressable>
);

const styles = createStyles({
  stepper: { flexDirection: 'row', alignItems: 'center' },
  turn: { width: 30, height: 28, alignItems: 'center', justifyContent: 'center' },
  number: {
    width: 42,
    height: 28,
    borderRadius: theme.radius_xs,
    backgroundColor: theme.fill_grey,
    color: theme.color_text_base,
    textAlign: 'center',
  },
  focused: { borderWidth: 1, borderColor: theme.brand_primary, backgroundColor: theme.white },
  off: { color: theme.color_text_disabled },
});
