import { View } from 'react-native';
import { ChoiceBox } from '../controls/ChoiceBox';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { useFieldValue } from './use-field-value';

interface Choice {
  id: string | number;
  text: string;
}

interface ControlledBtnGroupProps {
  data: readonly Choice[];
  value?: Choice | null;
  onChange?(choice: Choice): void;
  /** The group's accessible name. */
  name: string;
  numEachLine?: number;
}

/** A single choice among buttons, laid out in a grid. */
export function ControlledBtnGroup(props: ControlledBtnGroupProps) {
  const { data, onChange, name, numEachLine = 3 } = props;
  const [value, setValue] = useFieldValue(props);
  const choose = ({ id, text }: Choice) => {
    setValue({ id, text });
    onChange?.({ id, text });
  };
  const lines = Array.from({ length: Math.ceil(data.length / numEachLine) }, (_, line) =>
    Array.from({ length: numEachLine }, (_, cell) => data[line * numEachLine + cell]),
  );
  return (
    <View role="radiogroup" aria-label={name} style={styles.group}>
      {lines.map((line) => (
        <View key={line[0]?.id} style={styles.line}>
          {line.map((choice, cell) => (
            <View key={choice?.id ?? `gap ${cell}`} style={styles.cell}>
              {choice && (
                <ChoiceBox
                  name={choice.text}
                  checked={choice.id === value?.id}
                  onChoose={() => choose(choice)}
                >
                  {choice.text}
                </ChoiceBox>
              )}
            </View>
          ))}
        </View>
      ))}
    </View>
  );
}

const styles = createStyles({
  group: { gap: theme.space_md },
  line: { flexDirection: 'row', gap: theme.space_md },
  cell: { flex: 1, minWidth: 0 },
});
