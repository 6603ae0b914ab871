import { useState } from 'react';
import { useShop } from '../../app/hub';
import {
  Modal,
  PickerBar,
  PickerView,
  Pressable,
  Svg,
  Text,
  createStyles,
  getBorderStyle,
  theme,
  type PickerOption,
} from '../../kit';
import { NO_COLUMN } from './form';

export function ColumnCell({ columnId, onChange }: { columnId: number; onChange(id: number): void }) {
  const columns = useShop(({ ugc }) => ugc.columns) ?? [];
  const [columnVisible, setColumnVisible] = useState(false);
  const choices = [{ id: NO_COLUMN, columnName: '请选择栏目' }, ...columns].map(({ id, columnName }) => ({
    value: id,
    label: columnName,
  }));
  const label = choices.find(({ value }) => value === columnId)?.label ?? '';
  const close = () => setColumnVisible(false);
  return (
    <>
      <Pressable
        role="button"
        name={`栏目，${label}`}
        onPress={() => setColumnVisible(true)}
        style={cellStyles.cell}
      >
        <Text style={styles.label}>栏目</Text>
        <Text style={columnId === NO_COLUMN && styles.grey}>{label}</Text>
        <Svg type="rightx" size={12} color={theme.color_text_caption} />
      </Pressable>
      <Modal popup visible={columnVisible} name="栏目" maskClosable onClose={close}>
        <UgcPickerPopup data={choices} value={columnId} onConfirm={onChange} onCancel={close} />
      </Modal>
    </>
  );
}

interface UgcPickerPopupProps {
  data: readonly PickerOption<number>[];
  value: number;
  onConfirm(value: number): void;
  onCancel(): void;
}

/** A choice that was turned to but not confirmed goes with the sheet. */
function UgcPickerPopup({ data, value, onConfirm, onCancel }: UgcPickerPopupProps) {
  const [turnedTo, turn] = useState(value);
  const confirm = () => {
    onConfirm(turnedTo);
    onCancel();
  };
  return (
    <>
      <PickerBar onCancel={onCancel} onConfirm={confirm} />
      <PickerView
        data={[data]}
        value={[turnedTo]}
        names={['栏目']}
        onChange={([next = value]) => turn(next)}
      />
    </>
  );
}

export const cellStyles = createStyles({
  cell: {
    height: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    marginHorizontal: theme.space_lg,
    ...getBorderStyle(),
  },
});

const styles = createStyles({
  label: { flex: 1, fontSize: theme.font_size_heading },
  grey: { color: theme.color_text_placeholder },
});
