import { View } from 'react-native';
import { isWeb } from '../../platform/flags';
import { Text } from '../basics/Text';
import { Svg } from '../icons/Svg';
import { createStyles } from '../styles';
import { theme } from '../theme';

interface StepBarProps {
  steps: readonly { title: string; description?: string }[];
  /** The steps before this one are done. */
  current?: number;
  color?: string;
  /** The colour of the number in the current step's marker. */
  activeTextColor?: string;
  nopassColor?: string;
}
const marker = 24;

/** Horizontal numbered steps, such as deposit, balance, dispatch. `Steps` is the vertical one. */
export function StepBar({
  steps,
  current = 0,
  color = '#FFF',
  activeTextColor = '#458DE2',
  nopassColor = '#FFFFFF78',
}: StepBarProps) {
  return (
    <View role="list" style={styles.bar}>
      {steps.map(({ title, description }, index) => {
        const ink = index > current ? nopassColor : color;
        const isCurrent = index === current;
        return (
          <View key={title} role="listitem" style={styles.step}>
            {index > 0 && (
              <View style={styles.track}>
                <View style={[styles.line, { backgroundColor: ink }]} />
              </View>
            )}
            <View style={[styles.marker, { borderColor: ink }, isCurrent && { backgroundColor: color }]}>
              {index < current ? (
                <Svg type="shouhouWancheng" width={20} color={color} name="已完成" />
              ) : (
                <Text style={[styles.number, { color: isCurrent ? activeTextColor : ink }]}>{index + 1}</Text>
              )}
            </View>
            <Text style={[styles.title, { color: ink }]}>{title}</Text>
            <Text style={[styles.description, { color: ink }]}>{description}</Text>
          </View>
        );
      })}
    </View>
  );
}

const styles = createStyles({
  bar: { flexDirection: 'row' },
  step: { flex: 1, alignItems: 'center' },
  // Spans from the middle of the previous column to the middle of this one, less half a marker at each end.
  track: {
    position: 'absolute',
    top: marker / 2,
    left: '-50%',
    width: '100%',
    paddingHorizontal: marker / 2,
  },
  line: { height: isWeb ? 1 : 0.5 },
  marker: {
    width: marker,
    height: marker,
    borderRadius: marker / 2,
    borderWidth: 1,
    borderStyle: 'solid',
    alignItems: 'center',
    justifyContent: 'center',
  },
  number: { fontSize: theme.font_size_caption, lineHeight: 16 },
  title: { marginTop: 4, fontSize: theme.font_size_caption, lineHeight: 16, textAlign: 'center' },
  description: { fontSize: theme.font_size_icontext, lineHeight: 16, textAlign: 'center' },
});
