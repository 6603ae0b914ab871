import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { Pressable, Text, createStyles, getBorderStyle, theme } from '../../kit';

interface LessonRowProps {
  number: number;
  name: string;
  tone?: 'playing' | 'done';
  /** The marks as text, for assistive tech. */
  notes?: readonly (string | false | null | undefined)[];
  /** When set, the row is a checkbox. */
  checked?: boolean;
  disabled?: boolean;
  onPress(): void;
  before?: ReactNode;
  after?: ReactNode;
  /** The marks under the name. */
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** The row used by every list of lessons. */
export function LessonRow(props: LessonRowProps) {
  const {
    number,
    name,
    tone,
    notes = [],
    checked,
    disabled,
    onPress,
    before,
    after,
    children,
    style,
  } = props;
  return (
    <Pressable
      {...(checked === undefined ? { role: 'button' } : { role: 'checkbox', checked })}
      name={[`章节${number} ${name}`, ...notes].filter(Boolean).join('，')}
      namedByContent
      disabled={disabled}
      feedback="shade"
      tight
      onPress={onPress}
      style={[styles.row, style]}
    >
      {before}
      <Text kind="note" style={styles.number}>{`章节${number}`}</Text>
      <View style={styles.body}>
        <Text numberOfLines={2} style={[styles.name, tone && styles[tone]]}>
          {name}
        </Text>
        <View style={styles.marks}>{children}</View>
      </View>
      {after}
    </Pressable>
  );
}

const Separator = () => (
  <View style={styles.ground}>
    <View style={styles.line} />
  </View>
);
/** One element for all lists, whose rows re-render with another one. */
export const lessonSeparator = <Separator />;

const styles = createStyles({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 12, backgroundColor: theme.white },
  number: { minWidth: 42, alignSelf: 'flex-start', lineHeight: 22 },
  body: { flex: 1, gap: 4 },
  name: { fontSize: theme.font_size_heading, lineHeight: 22 },
  playing: { color: theme.red },
  done: { color: theme.gray },
  marks: { flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', gap: 6 },
  ground: { backgroundColor: theme.white },
  line: { marginHorizontal: 12, ...getBorderStyle() },
});
