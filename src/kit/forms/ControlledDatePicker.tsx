import { useState } from 'react';
import { View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { formatDate } from '../../base/format';
import { Pressable } from '../basics/Pressable';
import { Text } from '../basics/Text';
import { Modal } from '../dialogs/Modal';
import { writeDate } from '../pickers/date';
import type { DateParts } from '../pickers/date';
import { DatePopup } from '../pickers/DatePopup';
import { createStyles } from '../styles';
import { theme } from '../theme';

interface ControlledDatePickerProps {
  /** A date text, or a moment. */
  value?: string | number | null;
  /** Gets a text like "2024-03-05". */
  onChange(date: string): void;
  /** What the date is of, for assistive tech. */
  name: string;
  placeholder?: string;
  readOnly?: boolean;
  hasBottomBorder?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A date as text; a press opens the wheels. */
export function ControlledDatePicker({
  value,
  onChange,
  name,
  placeholder = '请选择时间',
  readOnly,
  hasBottomBorder,
  style,
}: ControlledDatePickerProps) {
  const [visible, setVisible] = useState(false);
  const date = value ? formatDate(value, 'Y-M-D') : undefined;
  const close = () => setVisible(false);
  const choose = (parts: DateParts) => {
    onChange(writeDate(parts));
    close();
  };
  return (
    <View>
      <Pressable
        role="button"
        name={`${name}：${date ?? placeholder}`}
        feedback="none"
        disabled={readOnly}
        onPress={() => setVisible(true)}
        style={[styles.field, hasBottomBorder && styles.border, style]}
      >
        <Text style={[styles.text, !date && { color: theme.color_text_placeholder }]}>
          {date ?? placeholder}
        </Text>
      </Pressable>
      <Modal popup visible={visible} maskClosable name={name} onClose={close}>
        <DatePopup initValue={date} setBirthday={choose} onClose={close} />
      </Modal>
    </View>
  );
}

const styles = createStyles({
  field: { minHeight: 48, justifyContent: 'center' },
  border: { borderBottomWidth: 1, borderBottomColor: theme.border_color_base },
  text: { fontSize: theme.font_size_subtitle },
});
