/*
 * Draws a sliding switch and flips a boolean on each press. The single value from `useControlled`
 * sets the announced state, the track colour and the side of the knob.
 */
import { View } from 'react-native';
import { Pressable } from '../basics/Pressable';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { useControlled } from './use-controlled';

interface SwitchProps {
  name: string;
  checked?: boolean;
  defaultChecked?: boolean;
  disabled?: boolean;
  onChange?(checked: boolean): void;
}

export function Switch({ name, checked, defaultChecked = false, disabled, onChange }: SwitchProps) {
  const [on, setOn] = useControlled(checked, defaultChecked);
  // Stores and reports the same negated value, taken from the current render.
  const flip = () => {
    setOn(!on);
    onChange?.(!on);
  };
  return (
    <Pressable
      role="switch"
      name={name}
      checked={on}
      disabled={disabled}
      feedback="none"
      onPress={flip}
      style={[styles.track, on && styles.on, disabled && styles.disabled]}
    >
      <View style={[styles.knob, on && styles.right]} />
    </Pressable>
  );
}

/**
 * The knob's 24 plus a padding of 2 on both sides fills the height of 28. Across the width of 48,
 * `right` moves its left edge from 2 to 22.
 */
const styles = createStyles({
  track: { width: 48, height: 28, padding: 2, borderRadius: 14, backgroundColor: '#8A8A8A' },
  on: { backgroundColor: theme.brand_primary },
  disabled: { opacity: 0.4 },
  knob: { width: 24, height: 24, borderRadius: 12, backgroundColor: theme.white },
  right: { alignSelf: 'flex-end' },
});
