import type { StyleProp, TextStyle } from 'react-native';
import { timeLeft, twoDigits } from '../../base/time';
import { Text } from '../basics/Text';

interface BoxedClockProps {
  msLeft: number;
  daysStyle?: StyleProp<TextStyle>;
  boxStyle: StyleProp<TextStyle>;
  colonStyle?: StyleProp<TextStyle>;
}

/** The days, if there are any, then hours, minutes and seconds in a box each. Its parent lays them out in a row. */
export function BoxedClock({ msLeft, daysStyle, boxStyle, colonStyle }: BoxedClockProps) {
  const { days, clock } = timeLeft(msLeft);
  const [hours, minutes, seconds] = clock.map(twoDigits);
  return (
    <>
      {days > 0 && <Text style={daysStyle}>{days}天</Text>}
      <Text style={boxStyle}>{hours}</Text>
      <Text style={colonStyle}>:</Text>
      <Text style={boxStyle}>{minutes}</Text>
      <Text style={colonStyle}>:</Text>
      <Text style={boxStyle}>{seconds}</Text>
    </>
  );
}
