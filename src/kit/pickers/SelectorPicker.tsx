import { useState } from 'react';
import { View } from 'react-native';
import { Pressable } from '../basics/Pressable';
import { createStyles } from '../styles';
import { Text } from '../basics/Text';
import { theme } from '../theme';
import { PickerView } from './PickerView';
import type { PickerOption, PickerValue } from './PickerView';
import { positionOf } from './wheel';

interface SelectorPickerProps<V extends PickerValue> {
  title?: string;
  phoneData: readonly PickerOption<V>[];
  defaultValue: PickerValue | undefined | readonly (PickerValue | undefined)[];
  cancelPopup(): void;
  /** Gets the chosen value as a list of one; of none where there was nothing to choose. */
  returnDataInfo(value: V[]): void;
}

/** The content of a sheet with one wheel. Its owner shows and closes it. */
export function SelectorPicker<V extends PickerValue>({
  title,
  phoneData,
  defaultValue,
  cancelPopup,
  returnDataInfo,
}: SelectorPickerProps<V>) {
  const [value, setValue] = useState(() => [defaultValue].flat()[0]);
  // What the wheel shows, which is its first row for a value that is not among the options.
  const chosen = phoneData[positionOf(phoneData, value)];
  const name = title || '请选择';
  return (
    <View>
      <View style={styles.header}>
        <Text kind="heading">{name}</Text>
      </View>
      <PickerView data={[phoneData]} value={[value]} names={[name]} onChange={([next]) => setValue(next)} />
      <View style={styles.buttons}>
        <Pressable role="button" name="取消" onPress={cancelPopup} style={styles.button}>
          <Text style={styles.cancel}>取消</Text>
        </Pressable>
        <Pressable
          role="button"
          name="确定"
          onPress={() => returnDataInfo(chosen ? [chosen.value] : [])}
          style={[styles.button, styles.confirm]}
        >
          <Text style={styles.confirmText}>确定</Text>
        </Pressable>
      </View>
    </View>
  );
}

const styles = createStyles({
  header: {
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 1,
    borderBottomColor: theme.border_color_base,
  },
  buttons: { flexDirection: 'row', borderTopWidth: 1, borderTopColor: theme.border_color_base },
  button: { flex: 1, height: 50, alignItems: 'center', justifyContent: 'center' },
  confirm: { backgroundColor: theme.brand_primary },
  cancel: { fontSize: 16, color: theme.color_text_secondary },
  confirmText: { fontSize: 16, color: theme.white },
});
