import { View } from 'react-native';
import { Pressable } from '../basics/Pressable';
import { Text } from '../basics/Text';
import { useDebounced } from '../basics/use-debounced';
import { Svg } from '../icons/Svg';
import { createStyles } from '../styles';
import { theme } from '../theme';

interface AgreeButtonProps {
  hasAgree?: boolean;
  agreeNumber?: number | null;
  /** Debounced: called once after several quick taps. Without it the button is display-only. */
  onClick?(): void;
  /** Leaves a larger gap between icon and count, as on a post's card. */
  isHomePage?: boolean;
  /** Shows the count as an increase, "+3", as in a message. */
  isInteractiveNews?: boolean;
}

const MAX_SHOWN = 999;

function countText(count: number, isAdded?: boolean) {
  if (count <= 0) return '赞';
  if (count > MAX_SHOWN) return `${MAX_SHOWN}+`;
  return `${isAdded ? '+' : ''}${count}`;
}

/** A like button with its count. The caller owns both values. */
export function AgreeButton({
  hasAgree = false,
  agreeNumber,
  onClick,
  isHomePage,
  isInteractiveNews,
}: AgreeButtonProps) {
  const tap = useDebounced(() => onClick?.());

  const text = countText(agreeNumber ?? 0, isInteractiveNews);
  const style = [styles.row, isHomePage && styles.wide];
  const face = (
    <>
      <Svg
        type={hasAgree ? 'pinglunyizan' : 'pinglunweidianzan'}
        size={16}
        color={hasAgree ? theme.brand_primary : theme.color_text_caption}
      />
      <Text style={styles.count}>{text}</Text>
    </>
  );
  if (!onClick) return <View style={style}>{face}</View>;
  return (
    <Pressable
      role="checkbox"
      checked={hasAgree}
      name={agreeNumber ? `赞，${text}` : '赞'}
      onPress={tap}
      style={style}
    >
      {face}
    </Pressable>
  );
}

const styles = createStyles({
  row: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  wide: { gap: 10 },
  count: { fontSize: theme.font_size_caption, lineHeight: 16, color: theme.color_text_caption },
});
