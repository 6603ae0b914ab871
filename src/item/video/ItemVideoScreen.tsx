/*
 * Plays the video given in the route's parameters on a black page, under a close button that goes
 * back.
 */
import { useIsFocused, useNavigation, useRoute } from '../../app/hub';
import { BasePage, BaseVideo, Pressable, Svg, createStyles, statusBar, theme } from '../../kit';

/** An item's video, full page. */
export default function ItemVideoScreen() {
  const { videoUri, poster } = useRoute('ItemVideo').params;
  const { goBack } = useNavigation();
  // The player is mounted only while the screen has focus, so it can't play on beneath another
  // screen.
  const isFocused = useIsFocused();
  // The button keeps at least 38 from the top: a status bar of 24 gives 38, one of 47 gives 47.
  return (
    <BasePage heading="商品视频" style={styles.page}>
      {isFocused && <BaseVideo uri={videoUri} poster={poster} />}
      <Pressable
        role="button"
        name="关闭"
        onPress={goBack}
        style={[styles.close, { top: Math.max(statusBar, 38) }]}
      >
        <Svg type="close" size={20} color={theme.white} />
      </Pressable>
    </BasePage>
  );
}

const styles = createStyles({
  page: { backgroundColor: theme.black },
  close: {
    position: 'absolute',
    right: 12,
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
