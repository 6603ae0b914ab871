/*
 * Lays out a column of steps, each with a ring on the left, a line down to the next ring and its
 * texts on the right. The steps are written as `Steps.Step` children, but `Steps` only reads the
 * props off these elements and draws the rows itself. A child's position relative to `current`
 * decides whether it looks done, active or still to come.
 */
import { Children, isValidElement } from 'react';
import type { ReactElement, ReactNode } from 'react';
import { View } from 'react-native';
import { Text } from '../basics/Text';
import { Svg } from '../icons/Svg';
import { createStyles } from '../styles';
import { theme } from '../theme';

interface StepProps {
  title?: ReactNode;
  description?: ReactNode;
  /** Replaces the tick or number. */
  renderIcon?(): ReactNode;
}

interface StepsProps {
  /** The steps before this one are done. */
  current?: number;
  size?: 'small';
  children?: ReactNode;
}

/** Vertical steps, such as a parcel's tracking history. */
export function Steps({ current = 0, size, children }: StepsProps) {
  // `toArray` flattens arrays, drops null and booleans and gives each element a key, which the
  // rows reuse. A step left out by a condition therefore doesn't take up a number. Fragments
  // aren't opened, so steps must be direct children or in arrays.
  const steps = Children.toArray(children).filter((child): child is ReactElement<StepProps> =>
    isValidElement<StepProps>(child),
  );
  return (
    <View role="list">
      {steps.map(({ key, props: { title, description, renderIcon } }, index) => {
        // With `current` 1 and three steps, the first shows a tick, the second a coloured 2 and
        // the third a plain 3. A `current` of 3 marks all three as done.
        const done = index < current;
        const active = index === current;
        // Colours the ring and title. The line below a ring needs `done`, so the colour ends at
        // the active ring.
        const reached = done || active;
        return (
          <View key={key} role="listitem" style={styles.step}>
            <View style={styles.track}>
              <View style={[styles.ring, size === 'small' && styles.smallRing, reached && styles.reached]}>
                {renderIcon?.() ??
                  (done ? (
                    <Svg type="duigou" size={12} color={theme.brand_primary} />
                  ) : (
                    <Text style={[styles.number, active && styles.activeText]}>{index + 1}</Text>
                  ))}
              </View>
              {index < steps.length - 1 && <View style={[styles.link, done && styles.passed]} />}
            </View>
            <View style={styles.words}>
              {typeof title === 'string' ? <Text style={reached && styles.activeText}>{title}</Text> : title}
              {typeof description === 'string' ? <Text kind="note">{description}</Text> : description}
            </View>
          </View>
        );
      })}
    </View>
  );
}

/** Only carries props; `Steps` renders it. */
Steps.Step = (_step: StepProps): ReactNode => null;

const styles = createStyles({
  step: { flexDirection: 'row' },
  track: { width: 24, alignItems: 'center' },
  ring: {
    width: 22,
    height: 22,
    borderRadius: 11,
    borderWidth: 1,
    borderColor: theme.gainsboro,
    alignItems: 'center',
    justifyContent: 'center',
  },
  smallRing: { width: 18, height: 18 },
  reached: { borderColor: theme.brand_primary },
  link: { flex: 1, width: 1, minHeight: 16, backgroundColor: theme.gainsboro },
  passed: { backgroundColor: theme.brand_primary },
  number: { fontSize: theme.font_size_caption_sm, lineHeight: 14, color: theme.color_text_caption },
  activeText: { color: theme.brand_primary },
  words: { flex: 1, paddingLeft: 12, paddingBottom: 16, gap: 2 },
});
