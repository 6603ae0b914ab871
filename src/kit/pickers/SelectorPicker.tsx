import { useState } from 'react';
import { View } from 'react-native';
import { ModalButtons } from '../dialogs/ModalButtons';
import { PickerBar } from './PickerBar';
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
      <PickerBar title={name} />
      <PickerView data={[phoneData]} value={[value]} names={[name]} onChange={([next]) => setValue(next)} />
      <ModalButtons
        buttons={[
          { text: '取消', onPress: cancelPopup },
          { text: '确定', onPress: () => returnDataInfo(chosen ? [chosen.value] : []) },
        ]}
      />
    </View>
  );
}
