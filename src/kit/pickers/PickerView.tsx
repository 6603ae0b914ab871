import type { Ref } from 'react';
import { View } from 'react-native';
import type { StyleProp, TextStyle } from 'react-native';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { ROW_HEIGHT_PX, rowsBeside } from './wheel';
import { Wheel } from './Wheel';
import type { PickerOption, PickerValue, WheelHandle } from './wheel';

export type { PickerOption, PickerValue };

interface PickerViewProps<V extends PickerValue> {
  /** One list of options per wheel. */
  data: readonly (readonly PickerOption<V>[])[];
  /** One value per wheel. */
  value: readonly (PickerValue | undefined)[];
  /** Each wheel's accessible name. */
  names: readonly string[];
  onChange(value: V[], column: number): void;
  itemStyle?: StyleProp<TextStyle>;
  /** One ref per wheel. */
  columnRefs?: readonly Ref<WheelHandle>[];
}

const styles = createStyles({
  wheels: { flexDirection: 'row', paddingHorizontal: theme.space_md, backgroundColor: theme.white },
});
const veil = { position: 'absolute', left: 0, right: 0, height: rowsBeside * ROW_HEIGHT_PX } as const;
const veils = {
  top: { ...veil, top: 0, borderBottomWidth: 1, borderColor: theme.color_border },
  bottom: { ...veil, bottom: 0, borderTopWidth: 1, borderColor: theme.color_border },
  tint: { backgroundColor: 'rgba(255, 255, 255, 0.6)', pointerEvents: 'none' },
} as const;

/** A row of independent wheels. For cascading wheels, the parent passes new `data`. */
export function PickerView<V extends PickerValue>({
  data,
  value,
  names,
  onChange,
  itemStyle,
  columnRefs,
}: PickerViewProps<V>) {
  return (
    <View style={styles.wheels}>
      {data.map((options, column) => (
        <Wheel
          key={names[column]}
          ref={columnRefs?.[column]}
          name={names[column] ?? ''}
          options={options}
          value={value[column]}
          itemStyle={itemStyle}
          onChange={(chosen) =>
            onChange(data.map((_, index) => (index === column ? chosen : value[index])) as V[], column)
          }
        />
      ))}
      <View style={[veils.top, veils.tint]} />
      <View style={[veils.bottom, veils.tint]} />
    </View>
  );
}
