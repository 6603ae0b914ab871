import { View } from 'react-native';
import { Pressable } from '../basics/Pressable';
import { createStyles } from '../styles';
import { Text } from '../basics/Text';
import { theme } from '../theme';

/** As the server counts them. */
export const genders = ['男', '女', '保密'] as const;

interface GenderPopupProps {
  setGender(code: number): void;
  onClose(): void;
}

/** The content of a sheet. Its owner shows and closes it. */
export const GenderPopup = ({ setGender, onClose }: GenderPopupProps) => (
  <View>
    {genders.map((gender, code) => (
      <Row key={gender} text={gender} onPress={() => setGender(code)} />
    ))}
    <Row text="取消" quiet onPress={onClose} />
  </View>
);

const Row = ({ text, quiet, onPress }: { text: string; quiet?: boolean; onPress: () => void }) => (
  <Pressable role="button" name={text} feedback="shade" onPress={onPress} style={styles.row}>
    <Text style={[styles.text, quiet && styles.quiet]}>{text}</Text>
  </Pressable>
);

const styles = createStyles({
  row: {
    height: 54,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 1,
    borderBottomColor: theme.border_color_base,
  },
  text: { fontSize: 16 },
  quiet: { color: theme.color_text_secondary },
});
