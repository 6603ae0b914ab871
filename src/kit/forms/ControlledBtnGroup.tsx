import { View } from 'react-native';
import { Pressable } from '../basics/Pressable';
import { createStyles } from '../styles';
import { Text } from '../basics/Text';
import { theme } from '../theme';

interface Choice {
  id: string | number;
  text: string;
}

interface ControlledBtnGroupProps {
  data: readonly Choice[];
  value?: Choice | null;
  onChange(choice: Choice): void;
  /** What is chosen here, for assistive tech. */
  name: string;
  numEachLine?: number;
}

/** One choice among buttons, in even lines. There is no way back to none. */
export function ControlledBtnGroup({
  data,
  value,
  onChange,
  name,
  numEachLine = 3,
}: ControlledBtnGroupProps) {
  const lines = Array.from({ length: Math.ceil(data.length / numEachLine) }, (_, line) =>
    Array.from({ length: numEachLine }, (_, cell) => data[line * numEachLine + cell]),
  );
  return (
    <View role="radiogroup" aria-label={name} style={styles.group}>
      {lines.map((line) => (
        <View key={line[0]?.id} style={styles.line}>
          {line.map((choice, cell) => {
            if (!choice) return <View key={`gap-${cell}`} style={[styles.cell, styles.button, styles.gap]} />;
            const { id, text } = choice;
            const chosen = id === value?.id;
            return (
              <Pressable
                key={id}
                role="radio"
                name={text}
                checked={chosen}
                onPress={() => !chosen && onChange({ id, text })}
                style={[styles.cell, styles.button, chosen && styles.chosen]}
              >
                <Text numberOfLines={1} style={[styles.text, chosen && styles.chosenText]}>
                  {text}
                </Text>
              </Pressable>
            );
          })}
        </View>
      ))}
    </View>
  );
}

const styles = createStyles({
  group: { gap: theme.space_md },
  line: { flexDirection: 'row', gap: theme.space_md },
  cell: { flex: 1, minWidth: 0 },
  button: {
    height: 36,
    paddingHorizontal: theme.space_sm,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: 'transparent',
    borderRadius: theme.radius_sm,
    backgroundColor: theme.fill_grey,
  },
  gap: { opacity: 0 },
  chosen: { borderColor: theme.brand_primary, backgroundColor: theme.primary_background },
  text: { fontSize: 14 },
  chosenText: { color: theme.brand_primary },
});
