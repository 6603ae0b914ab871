/*
 * Draws the author's other works as a horizontal list of cards, each linking to its item. A press
 * first notes what the card shows as the preview for that item's page, then counts the
 * recommendation. With no entries nothing is drawn.
 */
import { useCallback } from 'react';
import { linkTo } from '../../app/hub';
import { Image, ListView, Pressable, Price, Text, createStyles, priceText, rem, theme } from '../../kit';
import { rememberPreview } from '../preview';
import { cardOf } from '../recommend/cards';
import type { RecommendEntry } from '../recommend/records';
import { Gap } from './Gap';
import { countRecommendation, fromItemPage } from './recommendation';

interface AuthorWorksProps {
  itemId: number;
  entries: readonly RecommendEntry[];
}

/**
 * Falls back to the position for an entry without an id.
 */
const keyOf = (entry: RecommendEntry, at: number) => entry.id ?? at;

/** A horizontal row of the author's other works. */
export function AuthorWorks({ itemId, entries }: AuthorWorksProps) {
  // Kept stable between renders, so that the list isn't handed a new row renderer each time. It
  // changes only with the item, whose id the count needs.
  const drawWork = useCallback(
    (entry: RecommendEntry) => {
      const work = cardOf(entry);
      const track = () => {
        // The preview calls the price `lowPrice`, while a card calls it `price`. A card without an
        // item id has no link and notes no preview, but its press is still counted.
        if (work.itemId) rememberPreview(work.itemId, { ...work, lowPrice: work.price });
        countRecommendation('作者佳作', itemId, work);
      };
      return (
        <Pressable
          name={`${work.name}，${priceText(work.price)}`}
          link={work.itemId ? linkTo('Item', { itemId: work.itemId, ...fromItemPage }) : undefined}
          onPress={track}
          tight
          style={styles.card}
        >
          <Image source={{ uri: work.mainImage }} style={styles.picture} />
          <Text numberOfLines={2} style={styles.name}>
            {work.name}
          </Text>
          <Price amount={work.price} size={15} />
        </Pressable>
      );
    },
    [itemId],
  );
  if (!entries.length) return null;
  return (
    <Gap>
      <Text role="heading" style={styles.heading}>
        作者佳作
      </Text>
      <ListView
        horizontal
        rows={entries}
        renderRow={drawWork}
        keyOf={keyOf}
        showsScrollBar={false}
        label="作者佳作"
        style={{ height: rem(180) }}
        contentStyle={styles.line}
      />
    </Gap>
  );
}

/**
 * A card's 103 is the 95 of the picture plus 4 of padding on either side, and the name's 36 is two
 * lines of 18, so that prices line up under short and long names.
 */
const styles = createStyles({
  heading: { paddingHorizontal: 12, fontSize: theme.font_size_heading, lineHeight: 44, fontWeight: '600' },
  line: { paddingHorizontal: 8 },
  card: { width: 103, paddingHorizontal: 4 },
  picture: { width: 95, height: 95, borderRadius: theme.radius_sm },
  name: { height: 36, marginTop: 6, fontSize: theme.font_size_subhead, lineHeight: 18 },
});
