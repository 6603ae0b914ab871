/*
 * Shows the chosen column in a row that opens a picker popup. The column id belongs to the parent
 * and changes through `onChange`, while the column list comes from the store and the popup's
 * visibility is local.
 */
import { useState } from 'react';
import { useDispatch, useShop } from '../../app/hub';
import { Pressable, Svg, Text, createStyles, getBorderStyle, theme } from '../../kit';
import { UgcPickerPopup } from '../common/UgcPickerPopup';
import { NO_COLUMN } from './form';

export function ColumnCell({ columnId, onChange }: { columnId: number; onChange(id: number): void }) {
  const dispatch = useDispatch();
  const columns = useShop(({ ugc }) => ugc.columns);
  const [columnVisible, setColumnVisible] = useState(false);
  // The first choice stands for no column, so a choice can be undone. Until the list has loaded it
  // is the sole entry.
  const choices = [{ id: NO_COLUMN, columnName: '请选择栏目' }, ...(columns ?? [])].map(
    ({ id, columnName }) => ({
      value: id,
      label: columnName,
    }),
  );
  const open = () => {
    // The editor screen requests the list as well; this asks again if it still isn't there when
    // the row is pressed.
    if (!columns) void dispatch({ type: 'ugc/getPostColumn' });
    setColumnVisible(true);
  };
  // Empty when the id matches no choice, as for a draft's column before the list arrives.
  const label = choices.find(({ value }) => value === columnId)?.label ?? '';
  return (
    <>
      <Pressable role="button" name={`栏目，${label}`} onPress={open} style={cellStyles.cell}>
        <Text style={styles.label}>栏目</Text>
        <Text style={columnId === NO_COLUMN && styles.grey}>{label}</Text>
        <Svg type="rightx" size={12} color={theme.color_text_caption} />
      </Pressable>
      <UgcPickerPopup
        visible={columnVisible}
        data={[choices]}
        value={[columnId]}
        names={['栏目']}
        onConfirm={([id = columnId]) => onChange(id)}
        onCancel={() => setColumnVisible(false)}
      />
    </>
  );
}

/**
 * Exported because the editor's title row uses the same cell; a change here alters both rows.
 */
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
