import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { Pressable } from '../basics/Pressable';
import { Text } from '../basics/Text';
import { createStyles } from '../styles';
import { theme } from '../theme';

interface ChoiceBoxProps {
  /** What can be chosen: a text, or anything drawn. */
  children: ReactNode;
  /** What assistive tech says. */
  name: string;
  checked: boolean;
  disabled?: boolean;
  /** A press on the chosen one does nothing: there is no way back to none. */
  onChoose(): void;
  style?: StyleProp<ViewStyle>;
}

/** One of several choices, in a box that shows whether it is taken. */
export function ChoiceBox({ children, name, checked, disabled, onChoose, style }: ChoiceBoxProps) {
  return (
    <Pressable
      role="radio"
      name={name}
      checked={checked}
      disabled={disabled}
      onPress={() => !checked && onChoose()}
      style={[styles.box, checked && styles.chosen, disabled && styles.disabled, style]}
    >
      {typeof children === 'string' ? (
        <Text numberOfLines={1} style={checked && styles.chosenText}>
          {children}
        </Text>
      ) : (
        children
      )}
    </Pressable>
  );
}

const styles = createStyles({
  box: {
    maxWidth: '100%',
    height: 36,
    paddingHorizontal: theme.space_sm,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: theme.fill_grey,
    borderRadius: theme.radius_sm,
    backgroundColor: theme.fill_grey,
  },
  chosen: { borderColor: theme.brand_primary, backgroundColor: theme.primary_background },
  chosenText: { color: theme.brand_primary },
  disabled: { opacity: 0.4 },
});
