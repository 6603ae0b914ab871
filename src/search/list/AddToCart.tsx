/*
 * Wraps the caller's `onAdd` in a one-at-a-time guard, whose busy state also greys the icon.
 */
import { useOneAtATime } from '../../app/hub';
import { Pressable, Svg, createStyles, theme } from '../../kit';

/** A card's cart button. Ignores presses while an add is in progress. */
export function AddToCart({ itemName, onAdd }: { itemName: string; onAdd(): Promise<unknown> }) {
  const { isBusy, oneAtATime } = useOneAtATime();
  const add = oneAtATime(onAdd);
  return (
    <Pressable role="button" name={`加入购物车，${itemName}`} onPress={() => add()} style={styles.button}>
      <Svg type="jiarugouwuche" size={24} color={isBusy ? theme.color_text_disabled : theme.brand_primary} />
    </Pressable>
  );
}

/**
 * Padding of 10 enlarges the press area around the 24 icon to 44. The negative margins take most
 * of it back, leaving a layout width of 28.
 */
const styles = createStyles({ button: { margin: -10, marginRight: -6, padding: 10 } });
