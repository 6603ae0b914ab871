/*
 * A controlled arrow button: the parent holds `isOpen` and changes it in `onPress`, while the
 * icon, the spoken name and the expanded state follow that value.
 */
import { Pressable, Svg, createStyles, theme } from '../../kit';

/** Expands and collapses an invoice's details. */
export const MoreToggle = ({ isOpen, onPress }: { isOpen: boolean; onPress(): void }) => (
  <Pressable
    role="button"
    name={isOpen ? '收起' : '展开'}
    expanded={isOpen}
    onPress={onPress}
    style={styles.toggle}
  >
    <Svg type={isOpen ? 'topx' : 'bottomx'} size={20} color={theme.gray} />
  </Pressable>
);

const styles = createStyles({
  toggle: { width: 30, height: 28, alignItems: 'flex-end', justifyContent: 'center' },
});
