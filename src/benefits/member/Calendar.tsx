/*
 * Draws the month of the given date as a seven-column grid and decorates its days from a list of
 * signed dates. That one date settles the month shown, its length, the column it starts in and the
 * highlighted day. getMarkingMap turns the signed dates into a marking per day, and Calendar looks
 * each day up again by the text that dayText made its key. Days after the given date have no
 * marking and appear as plain numbers.
 */
import { View } from 'react-native';
import { formatDate } from '../../app/hub';
import { Svg, Text, createStyles, theme } from '../../kit';

interface Marking {
  /** A past day without a check-in. */
  marked: boolean;
  /** Today. */
  selected: boolean;
  signed: boolean;
}

/**
 * The map's keys and the grid's lookups both come from here, so they match by construction. A
 * signed date is found only if it has exactly this form, zero padding included.
 */
const dayText = (today: Date, day: number) =>
  formatDate(new Date(today.getFullYear(), today.getMonth(), day).getTime(), 'Y-M-D');

/** The days of this month up to today, by "YYYY-MM-DD". */
export const getMarkingMap = (signedDays: readonly string[], today: Date): Record<string, Marking> =>
  Object.fromEntries(
    Array.from({ length: today.getDate() }, (_, index) => {
      const day = dayText(today, index + 1);
      const signed = signedDays.includes(day);
      // On the 3rd, with only the 2nd signed, day 1 is marked, day 2 is signed, and day 3 is both
      // marked and selected. Today can thus count as marked before the day is over; the grid
      // withholds the dot from it.
      return [day, { marked: !signed, signed, selected: index + 1 === today.getDate() }];
    }),
  );

/**
 * Starts on Sunday because getDay() returns 0 for Sunday. The grid also slices this array for the
 * empty cells before the 1st: if that falls on a Wednesday, getDay() is 3 and three blanks push it
 * into the fourth column. The characters differ, so they can serve as keys.
 */
const weekdays = [...'日一二三四五六'];
const monthNames =
  'January February March April May June July August September October November December'.split(' ');

interface CalendarProps {
  /** Undefined until they have loaded: then no day counts as missed. */
  signedDays: readonly string[] | undefined;
  today: Date;
}

/** This month's calendar, marking the days on which the member checked in. */
export function Calendar({ signedDays, today }: CalendarProps) {
  // While the list is undefined, the empty array makes each past day marked; the test of
  // signedDays at the dot keeps that from showing.
  const markings = getMarkingMap(signedDays ?? [], today);
  const [year, month] = [today.getFullYear(), today.getMonth()];
  // Day 0 of the next month is the last day of this one: for February 2024, new Date(2024, 2, 0)
  // is the 29th, which gives 29 entries. In December, month 12 rolls over into the next year.
  const days = Array.from({ length: new Date(year, month + 1, 0).getDate() }, (_, index) => index + 1);
  return (
    <View style={styles.calendar}>
      <View style={styles.titles}>
        <Text role="heading" kind="title">
          {formatDate(today.getTime(), 'Y年M月')}
        </Text>
        <Text style={styles.monthName}>{monthNames[month]}</Text>
      </View>
      <View style={[styles.grid, styles.week]}>
        {weekdays.map((weekday) => (
          <Text key={weekday} kind="note" style={styles.weekday}>
            {weekday}
          </Text>
        ))}
      </View>
      <View style={styles.grid}>
        {weekdays.slice(0, new Date(year, month, 1).getDay()).map((weekday) => (
          <View key={weekday} style={styles.cell} />
        ))}
        {days.map((day) => {
          // A day after today has no entry, so the empty object leaves all three flags undefined
          // and the bare number is drawn.
          const { marked, selected, signed } = markings[dayText(today, day)] ?? {};
          return (
            <View key={day} style={styles.cell}>
              <View style={[styles.day, selected && styles.today]}>
                {signed ? (
                  <Svg
                    type="riliqiandao"
                    name={`${day}日已签到`}
                    size={28}
                    color={selected ? theme.white : theme.calendar_signed_color}
                  />
                ) : (
                  <Text style={selected && styles.todayText}>{day}</Text>
                )}
              </View>
              {signedDays && marked && !selected && <View style={styles.dot} />}
            </View>
          );
        })}
      </View>
    </View>
  );
}

/**
 * Seven cells of 14.28% come to 99.96% of the row. A width rounded up to 14.29% would exceed 100%
 * and wrap the seventh day.
 */
const styles = createStyles({
  calendar: { paddingHorizontal: theme.space_lg, paddingBottom: theme.space_sm },
  titles: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: theme.space_md,
  },
  monthName: { fontSize: theme.font_size_subtitle, color: theme.color_text_secondary },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  week: {
    marginBottom: theme.space_sm,
    paddingVertical: 2,
    borderRadius: theme.radius_sm,
    backgroundColor: theme.fill_picture,
  },
  weekday: { width: '14.28%', textAlign: 'center' },
  cell: { width: '14.28%', height: 42, alignItems: 'center' },
  day: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center', borderRadius: 16 },
  today: { backgroundColor: theme.calendar_signed_color },
  todayText: { fontWeight: '700', color: theme.white },
  dot: { width: 4, height: 4, borderRadius: 2, backgroundColor: theme.brand_primary },
});
