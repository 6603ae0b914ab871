import { StyleSheet, View } from 'react-native';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { Pressable } from '../basics/Pressable';
import { Text } from '../basics/Text';
import { createStyles } from '../styles';
import { theme } from '../theme';

export interface ModalButton {
  text: string;
  onPress?(): void;
  /** If one of two buttons is `default`, both are plain text, the second in the brand colour. */
  type?: 'default' | 'primary' | 'warning';
  style?: StyleProp<TextStyle>;
}

type Look = 'plain' | 'secondary' | 'confirm' | 'primary';

/** The style of each of a dialog's buttons. */
export function buttonLooks(buttons: readonly ModalButton[]): Look[] {
  if (buttons.length === 1) return ['primary'];
  if (buttons.length !== 2) return buttons.map(() => 'plain');
  return buttons.some(({ type }) => type === 'default') ? ['secondary', 'confirm'] : ['plain', 'primary'];
}

const inks = {
  plain: theme.color_text_base,
  secondary: theme.gray,
  confirm: theme.color_primary,
  primary: theme.custom_primary_alert_text,
};

interface ModalButtonsProps {
  buttons: readonly ModalButton[];
  style?: StyleProp<ViewStyle>;
}

/** A dialog's buttons: one or two side by side, more stacked. */
export function ModalButtons({ buttons, style }: ModalButtonsProps) {
  const looks = buttonLooks(buttons);
  const stacked = buttons.length > 2;
  return (
    <View style={[styles.line, !stacked && styles.row, style]}>
      {buttons.map(({ text, onPress, type, style: given }, index) => {
        const look = looks[index]!;
        const color = look === 'plain' && type && type !== 'default' ? theme.color_primary : inks[look];
        const { backgroundColor, ...own } = StyleSheet.flatten(given) ?? {};
        return (
          <Pressable
            key={text}
            role="button"
            name={text}
            tight
            onPress={onPress}
            style={[
              styles.button,
              !stacked && styles.share,
              index > 0 && (stacked ? styles.line : styles.divider),
              look === 'primary' && styles.primary,
              backgroundColor !== undefined && { backgroundColor },
            ]}
          >
            <Text style={[styles.text, { color }, own]}>{text}</Text>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = createStyles({
  row: { flexDirection: 'row' },
  line: { borderTopWidth: 1, borderTopColor: theme.border_color_base },
  divider: { borderLeftWidth: 1, borderLeftColor: theme.border_color_base },
  button: {
    minHeight: theme.modal_button_height,
    alignItems: 'center',
    justifyContent: 'center',
    padding: theme.space_sm,
  },
  share: { flex: 1 },
  primary: { backgroundColor: theme.custom_primary_alert_buttom },
  text: { fontSize: theme.modal_button_font_size, textAlign: 'center' },
});
