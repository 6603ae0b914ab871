/*
 * Draws an icon with a count as a button, either a link or a like toggle. Both share one face and
 * one naming rule, and differ in what a press does.
 */
import { Pressable, Svg, Text, createStyles, theme, useDebounced, type IconName, type Link } from '../../kit';
import { countText } from '../text';

interface CountProps {
  icon: IconName;
  count: number | undefined;
  /** The larger size, for a post's own footer. */
  large?: boolean;
}

/**
 * Being on overrides the idle colour, which itself depends on the size.
 */
function Face({ icon, text, large, isOn }: Omit<CountProps, 'count'> & { text: string; isOn?: boolean }) {
  const idle = large ? theme.color_text_disabled : theme.color_text_caption;
  return (
    <>
      <Svg type={icon} size={large ? 24 : 16} color={isOn ? theme.brand_primary : idle} />
      <Text kind="note" style={isOn && styles.on}>
        {text}
      </Text>
    </>
  );
}

/**
 * A count of 5 gives '点赞，5'. With 0 or undefined only the word remains, so the name has no bare
 * zero.
 */
const nameOf = (word: string, count: number | undefined) => (count ? `${word}，${count}` : word);

/** An icon with a count. Shows `word` instead of 0. */
export const CountButton = ({ word, count, link, ...face }: CountProps & { word: string; link: Link }) => (
  <Pressable name={nameOf(word, count)} link={link} style={styles.button}>
    <Face {...face} text={countText(count, word)} />
  </Pressable>
);

/** Debounced: several quick taps count as one. */
export function LikeButton({
  voted = false,
  count,
  onLike,
  ...face
}: CountProps & { voted?: boolean; onLike(): void }) {
  // A tap only calls `onLike`. The check mark and the colour follow `voted`, so they change when
  // the owner passes a new value.
  const tap = useDebounced(onLike);
  return (
    <Pressable
      role="checkbox"
      checked={voted}
      name={nameOf('点赞', count)}
      onPress={tap}
      style={styles.button}
    >
      <Face {...face} text={countText(count, '点赞')} isOn={voted} />
    </Pressable>
  );
}

const styles = createStyles({
  button: { minWidth: 48, height: 40, flexDirection: 'row', alignItems: 'center', gap: theme.space_xs },
  on: { color: theme.brand_primary },
});
