/*
 * Shows a round button over a list while the parent asks for it. The parent watches the scrolling
 * and does the scrolling back.
 */
import { Pressable, Svg, createStyles, theme } from '../../kit';

/** The back-to-top button, shown at the lower right of a list after a long scroll. */
export default function SearchBackToTop({
  showBackToTop,
  onToTopBtnClick,
}: {
  showBackToTop: boolean;
  onToTopBtnClick(): void;
}) {
  if (!showBackToTop) return null;
  return (
    <Pressable role="button" name="回到顶部" onPress={onToTopBtnClick} style={styles.button}>
      <Svg type="topx" size={16} color={theme.color_text_secondary} />
    </Pressable>
  );
}

/**
 * Positioned against the parent view, which must therefore enclose the list without scrolling
 * along with it.
 */
const styles = createStyles({
  button: {
    position: 'absolute',
    right: 24,
    bottom: 36,
    zIndex: 2,
    width: 36,
    height: 36,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.white,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.16)',
  },
});
