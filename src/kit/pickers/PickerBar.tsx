import { View } from 'react-native';
import { Pressable } from '../basics/Pressable';
import { Text } from '../basics/Text';
import { createStyles } from '../styles';
import { theme } from '../theme';

interface PickerBarProps {
  title?: string;
  /** False while the options are still loading. */
  canConfirm?: boolean;
  /** Omit both callbacks if the sheet has its buttons elsewhere. */
  onCancel?(): void;
  onConfirm?(): void;
}

/** The top bar of a picker sheet. */
export const PickerBar = ({ title = '', canConfirm = true, onCancel, onConfirm }: PickerBarProps) => (
  <View style={styles.bar}>
    {onCancel && (
      <Pressable role="button" name="取消" onPress={onCancel} style={styles.button}>
        <Text style={styles.cancel}>取消</Text>
      </Pressable>
    )}
    <Text kind="section" numberOfLines={1} style={styles.title}>
      {title}
    </Text>
    {onConfirm && (
      <Pressable role="button" name="确定" disabled={!canConfirm} onPress={onConfirm} style={styles.button}>
        <Text style={[styles.confirm, !canConfirm && styles.off]}>确定</Text>
      </Pressable>
    )}
  </View>
);

const styles = createStyles({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 48,
    borderBottomWidth: 1,
    borderBottomColor: theme.border_color_base,
  },
  title: { flex: 1, textAlign: 'center' },
  button: { height: 48, paddingHorizontal: theme.space_lg, justifyContent: 'center' },
  cancel: { fontSize: theme.font_size_subtitle, color: theme.color_text_secondary },
  confirm: { fontSize: theme.font_size_subtitle, fontWeight: '500', color: theme.brand_primary },
  off: { color: theme.color_text_disabled },
});
