import { useState } from 'react';
import { useOneAtATime } from '../../app/hub';
import { Pressable, Svg, createStyles, theme } from '../../kit';

/** The cart button of a card. It takes no second press while the first is being dealt with. */
export function AddToCart({ itemName, onAdd }: { itemName: string; onAdd(): Promise<unknown> }) {
  const [isBusy, setBusy] = useState(false);
  const add = useOneAtATime(setBusy)(onAdd);
  return (
    <Pressable role="button" name={`加入购物车，${itemName}`} onPress={() => add()} style={styles.button}>
      <Svg type="jiarugouwuche" size={24} color={isBusy ? theme.color_text_disabled : theme.brand_primary} />
    </Pressable>
  );
}

const styles = createStyles({ button: { margin: -10, marginRight: -6, padding: 10 } });
