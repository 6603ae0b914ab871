import { useState } from 'react';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { formatDate } from '../../base/time';
import { Pressable } from '../basics/Pressable';
import { Text } from '../basics/Text';
import { Modal } from '../dialogs/Modal';
import { writeDate } from '../pickers/date';
import type { DateParts } from '../pickers/date';
import { DatePopup } from '../pickers/DatePopup';
import { createStyles } from '../styles';
import { theme } from '../theme';

interface ControlledDatePickerProps {
  /** A date string or a timestamp. */
  value?: string | number | null;
  /** Called with the date in `format`. */
  onChange(date: string): void;
  /** Defaults to "YYYY-MM-DD". The year must come first. */
  format?: string;
  /** The accessible name. */
  name: string;
  placeholder?: string;
  placeholderTextColor?: string;
  /** Renders the field in place of the default text. */
  redender?(field: { visible: boolean; showText: string; value?: string | number | null }): ReactNode;
  readOnly?: boolean;
  hasBottomBorder?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Year, month and day, with any separator or none. */
const writtenDate = /^(\d{4})\D?(\d\d?)?\D?(\d\d?)?\D?$/;

/** Normalises the value to "2024-03-05", also from the field's own `format`. */
function plainDate(value: string | number) {
  const [, year, month = 1, day = 1] = (typeof value === 'string' && writtenDate.exec(value)) || [];
  return year ? writeDate([Number(year), Number(month), Number(day)]) : formatDate(value, 'Y-M-D');
}

/** Shows a date as text; a press opens the date picker. */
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
