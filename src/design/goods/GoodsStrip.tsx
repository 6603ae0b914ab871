/*
 * Lays goods out in a horizontally scrolling row and draws the cards in it. `GoodsStrip` splits
 * its children in two, rendering the first few at once and the others in a deferred pass, where a
 * context tells their pictures that they are outside the first view. `StripCard` reads that
 * context through `useFirstView` and builds the accessible name from the texts it is given.
 */
import { Children, useDeferredValue, type ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { Image, Pressable, Text, createStyles, theme, type Link } from '../../kit';
import { FirstViewContext, useFirstView } from '../page/contract';
import { PriceLine, pricesText } from './PriceLine';
import type { Prices } from './prices';

/** More cards than are visible at once on the widest screen. */
const INITIAL_CARDS = 4;

/** A horizontally scrolling row of goods. Off-screen cards render after the visible ones. */
export function GoodsStrip({ children }: { children: ReactNode }) {
  // `toArray` drops null and boolean children and gives the others keys, so the slices below count
  // real cards and can be rendered as plain arrays.
  const cards = Children.toArray(children);
  // False on the first render, then true in a deferred one. Of ten cards, four appear at once and
  // six follow.
  const isWhole = useDeferredValue(true, false);
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
      {cards.slice(0, INITIAL_CARDS)}
      {isWhole && <FirstViewContext value={false}>{cards.slice(INITIAL_CARDS)}</FirstViewContext>}
    </ScrollView>
  );
}

interface StripCardProps {
  name: string;
  mainImage?: string;
  size: 96 | 110;
  hasName?: boolean;
  /**
   * Leaving this out removes the price from both the card and its accessible name.
   */
  prices?: Prices;
  link: Link | undefined;
  onPress: () => void;
  /** The texts of `corner` and `label`, for the card's accessible name. */
  cornerText?: string | null;
  labelText?: string;
  /** Over the picture. */
  corner?: ReactNode;
  /** Between name and price. */
  label?: ReactNode;
}

export function StripCard(props: StripCardProps) {
  const { name, mainImage, size, hasName = true, prices, link, onPress, corner, label } = props;
  // `corner` and `label` are opaque nodes, so their texts have to be passed separately to be
  // spoken. The name is included even when `hasName` hides it, since the picture alone would not
  // identify the item.
  const spoken = [props.cornerText, name, props.labelText, prices && pricesText(prices)]
    .filter(Boolean)
    .join('，');
  // The size picks a ready style for card and picture together, so a new size needs its own style
  // and not just a wider type.
  const look = size === 96 ? small : large;
  return (
    <Pressable name={spoken} tight link={link} onPress={onPress} style={look.card}>
      <View>
        <Image source={{ uri: mainImage }} first={useFirstView()} style={look.picture} />
        {corner}
      </View>
      {hasName && (
        <Text numberOfLines={2} style={styles.name}>
          {name}
        </Text>
      )}
      {label}
      {prices && <PriceLine {...prices} />}
    </Pressable>
  );
}

const styles = createStyles({
  strip: { paddingHorizontal: 12, gap: 8 },
  name: { fontSize: theme.font_size_caption, lineHeight: 16 },
});
const picture = { borderRadius: theme.radius_sm, backgroundColor: theme.fill_grey };
const small = createStyles({ card: { width: 96, gap: 4 }, picture: { width: 96, height: 96, ...picture } });
const large = createStyles({
  card: { width: 110, gap: 4 },
  picture: { width: 110, height: 110, ...picture },
});
