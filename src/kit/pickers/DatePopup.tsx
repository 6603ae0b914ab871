import { useMemo, useState } from 'react';
import { View } from 'react-native';
import { dayOptions, daysIn, monthOptions, readDate, toExisting, yearOptions } from './date';
import type { DateParts } from './date';
import { PickerBar } from './PickerBar';
import { PickerView } from './PickerView';

interface DatePopupProps {
  /** A date such as "1990-1-1", which is also the default. A time after it is ignored. */
  initValue?: string | DateParts | null;
  setBirthday(date: DateParts): void;
  onClose(): void;
}

const wheelNames = ['年', '月', '日'];

/** The content of a sheet for picking a date up to the end of this year. The parent opens and closes the sheet. */
export function DatePopup({ initValue, setBirthday, onClose }: DatePopupProps) {
  const [thisYear] = useState(() => new Date().getFullYear());
  const [date, setDate] = useState(() => readDate(initValue, thisYear));
  const [year, month] = date;
  const days = daysIn(year, month);
  const data = useMemo(() => [yearOptions(thisYear), monthOptions, dayOptions(days)], [thisYear, days]);
  return (
    <View>
      <PickerBar onCancel={onClose} onConfirm={() => setBirthday(date)} />
      <PickerView
        data={data}
        value={date}
        names={wheelNames}
        onChange={(parts) => setDate(toExisting(parts as DateParts))}
      />
    </View>
  );
}
