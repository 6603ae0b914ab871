import { useState } from 'react';
import type { ReactNode } from 'react';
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
  /** Gets the date written in `format`. */
  onChange(date: string): void;
  /** "YYYY-MM-DD" unless given; the year comes first. */
  format?: string;
  /** What the date is of, for assistive tech. */
  name: string;
  placeholder?: string;
  placeholderTextColor?: string;
  /** Draws in place of the text. */
  redender?(field: { visible: boolean; showText: string; value?: string | number | null }): ReactNode;
  readOnly?: boolean;
  hasBottomBorder?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Year, month and day with any sign between them, or none. */
const writtenDate = /^(\d{4})\D?(\d\d?)?\D?(\d\d?)?\D?$/;

/** The value as "2024-03-05", also one that the field has written in its own format. */
function plainDate(value: string | number) {
  const [, year, month = 1, day = 1] = (typeof value === 'string' && writtenDate.exec(value)) || [];
  return year ? writeDate([Number(year), Number(month), Number(day)]) : formatDate(value, 'Y-M-D');
}

/** A date as text; a press opens the wheels. */
export function ControlledDatePicker({
  value,
  onChange,
  format = 'YYYY-MM-DD',
  name,
  placeholder = '请选择时间',
  placeholderTextColor = theme.color_text_placeholder,
  redender,
  readOnly,
  hasBottomBorder,
  style,
}: ControlledDatePickerProps) {
  const [visible, setVisible] = useState(false);
  const write = (day: string) => formatDate(day, format.replace(/([YMD])\1+/g, '$1'));
  const date = value ? plainDate(value) : undefined;
  const showText = date ? write(date) : placeholder;
  const close = () => setVisible(false);
  const choose = (parts: DateParts) => {
    onChange(write(writeDate(parts)));
    close();
  };
  return (
    <View>
      <Pressable
        role="button"
        name={`${name}：${showText}`}
        feedback="none"
        disabled={readOnly}
        onPress={() => setVisible(true)}
        style={[styles.field, hasBottomBorder && styles.border, style]}
      >
        {redender ? (
          redender({ visible, showText, value })
        ) : (
          <Text style={[styles.text, !date && { color: placeholderTextColor }]}>{showText}</Text>
        )}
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
