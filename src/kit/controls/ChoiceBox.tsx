import { useEffect, useEffectEvent } from 'react';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { Pressable } from '../basics/Pressable';
import { Text } from '../basics/Text';
import { MAX_WIDTH, createStyles } from '../styles';
import { theme } from '../theme';

interface ChoiceBoxProps {
  /** The option's content: a text or any element. */
  children: ReactNode;
  /** The accessible name. */
  name: string;
  checked: boolean;
  disabled?: boolean;
  /** Lets a press on the checked box uncheck it; otherwise that press does nothing. */
  cancel?: boolean;
  /** Triggers one press when the box mounts. */
  select?: boolean;
  onChoose(checked: boolean): void;
  style?: StyleProp<ViewStyle>;
}

/** One of several options, in a box that shows whether it is checked. */
export function ChoiceBox({
  children,
  name,
  checked,
  disabled,
  cancel,
  select,
  onChoose,
  style,
}: ChoiceBoxProps) {
  const press = () => {
    if (!disabled && (cancel || !checked)) onChoose(!checked);
  };
  const pressAtFirst = useEffectEvent(() => select && press());
  useEffect(() => void pressAtFirst(), []);
  return (
    <Pressable
      role={cancel ? 'checkbox' : 'radio'}
      name={name}
      checked={checked}
      disabled={disabled}
      onPress={press}
      style={[
        styles.box,
        checked && styles.chosen,

        disabled && styles.disabled,
        style,
      ]}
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
    maxWidth: MAX_WIDTH,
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
