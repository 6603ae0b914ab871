/*
 * Lays out two equally wide buttons that keep no state: the caller's `onReset` and `onConfirm`
 * decide what a tap does to the selection.
 */
import { View } from 'react-native';
import { Button, createStyles, theme } from '../../kit';

/** Reset and confirm buttons. The selection applies only after "确定". */
export const FilterButtons = ({ onReset, onConfirm }: { onReset(): void; onConfirm(): void }) => (
  <View style={styles.buttons}>
    <Button onClick={onReset} style={styles.button}>
      重置
    </Button>
    <Button type="primary" onClick={onConfirm} style={styles.button}>
      确定
    </Button>
  </View>
);

const styles = createStyles({
  buttons: { flexDirection: 'row', gap: theme.space_md, padding: theme.space_md },
  button: { flex: 1 },
});
