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
  /** Called with the chosen value in an array, which is empty if there were no options. */
  returnDataInfo(value: V[]): void;
}

/** The content of a sheet with one wheel. The parent opens and closes the sheet. */
export function SelectorPicker<V extends PickerValue>({
  title,
  phoneData,
  defaultValue,
  cancelPopup,
  returnDataInfo,
}: SelectorPickerProps<V>) {
  const [value, setValue] = useState(() => [defaultValue].flat()[0]);
  // The option that the wheel shows: the first one if `value` isn't among the options.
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
