/*
 * Shows a text in caption size on a tinted, padded background.
 */
import { Text, createStyles, theme } from '../kit';

export const Tip = ({ text }: { text: string }) => <Text style={styles.tip}>{text}</Text>;

const styles = createStyles({
  tip: {
    padding: theme.space_md,
    fontSize: theme.font_size_caption,
    lineHeight: 17,
    color: theme.color_text_tip,
    backgroundColor: theme.fill_tip,
  },
});
