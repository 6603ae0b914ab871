/*
 * Shows recommended books in two shapes: a horizontal shelf of small cards, and a scrolling page
 * whose rows follow whatever content the caller puts on top. Both take their list props from
 * `useBooks`, whose `isRow` flag selects the layout, and draw each entry through `Book`. A tap
 * stores a preview of the book and then informs the caller, while the link leads to the item page.
 * The optional `tap` object is handed down unchanged to each book.
 */
import { useCallback, type ReactNode } from 'react';
import { View } from 'react-native';
import { linkTo } from '../../app/hub';
import { cardOf, rememberPreview } from '../../item';
import type { RecommendCard, RecommendEntry } from '../../item/recommend/records';
import { Image, ListView, Pressable, Price, Text, createStyles, priceText, rem, theme } from '../../kit';
import type { ScrollEvent } from '../../kit';
import { RecommendHeader } from './RecommendHeader';

/** The route parameters and callback for a tap on a recommended book. Must be referentially stable. */
interface Tap {
  /**
   * Merged into the link's parameters after `itemId`; without it the link has the id alone.
   */
  params?: { recommendReportItem: { recommendSource: string } };
  onOpen?(card: RecommendCard): void;
}

interface BooksProps {
  entries: readonly RecommendEntry[];
  tap?: Tap;
}

/**
 * Falls back to the entry's own id, and to its position only if both ids are null or undefined.
 */
const keyOf = (entry: RecommendEntry, index: number) => entry.itemId ?? entry.id ?? index;

/**
 * `isRow` is constant at both call sites, so `renderRow` changes only with `tap`. A `tap` object
 * built inline would renew the callback on each render, and the list would get a new renderer
 * every time.
 */
function useBooks({ entries, tap }: BooksProps, isRow: boolean) {
  const renderRow = useCallback(
    (entry: RecommendEntry) => <Book entry={entry} tap={tap} isRow={isRow} />,
    [tap, isRow],
  );
  return { rows: entries, renderRow, keyOf };
}

/** A horizontal row of books. Renders nothing if there are none. */
export function BookShelf({ title, ...books }: BooksProps & { title: string }) {
  // Must stay above the early return, because hooks have to run in the same order on every render.
  const list = useBooks(books, false);
  if (list.rows.length === 0) return null;
  return (
    <>
      <RecommendHeader titleText={title} hasMore={false} />
      <ListView
        {...list}
        horizontal
        label={title}
        showsScrollBar={false}
        style={{ height: rem(160), backgroundColor: theme.white }}
        contentStyle={styles.shelf}
      />
    </>
  );
}

interface RecommendedPageProps extends BooksProps {
  onScroll?(event: ScrollEvent): void;
  children: ReactNode;
}

/** A scrolling page that ends in recommended books. Rows and their covers load as they near the viewport. */
export function RecommendedPage({ onScroll, children, ...books }: RecommendedPageProps) {
  const list = useBooks(books, true);
  // Passed to the list as its header, so that the children scroll together with the rows. The
  // title depends on the rows, so an empty list shows the children alone.
  const header = (
    <>
      {children}
      {list.rows.length > 0 && <RecommendHeader titleText="为您推荐" hasMore={false} />}
    </>
  );
  return <ListView {...list} header={header} initialRows={2} onScroll={onScroll} scrollThrottle={16} />;
}

function Book({ entry, tap, isRow }: { entry: RecommendEntry; tap: Tap | undefined; isRow: boolean }) {
  const card = cardOf(entry);
  const { itemId, name, price, mainImage } = card;
  // False on a shelf card, and `filter(Boolean)` then drops it from the name, leaving the title
  // and the price.
  const advertise = isRow && entry.advertise;
  return (
    <Pressable
      name={[name, advertise, priceText(price)].filter(Boolean).join('，')}
      link={itemId ? linkTo('Item', { itemId, ...tap?.params }) : undefined}
      onPress={() => {
        // `lowPrice` comes after the spread, so the price shown on the card replaces any
        // `lowPrice` the card has. A book without an id gets neither link nor preview, yet
        // `onOpen` still runs for it.
        if (itemId) rememberPreview(itemId, { ...card, lowPrice: price });
        tap?.onOpen?.(card);
      }}
      feedback={isRow ? 'shade' : 'fade'}
      tight
      style={isRow ? styles.row : styles.card}
    >
      <Image source={{ uri: mainImage }} resizeMode="cover" style={styles.cover} />
      <View style={isRow && styles.texts}>
        <Text numberOfLines={1} style={!isRow && styles.smallName}>
          {name}
        </Text>
        {!!advertise && (
          <Text kind="note" numberOfLines={2}>
            {advertise}
          </Text>
        )}
        <Price amount={price} size={isRow ? 16 : 13} style={isRow && styles.price} />
      </View>
    </Pressable>
  );
}

const styles = createStyles({
  shelf: { paddingHorizontal: theme.space_sm },
  card: { width: 91, paddingHorizontal: theme.space_sm },
  row: {
    flexDirection: 'row',
    gap: theme.space_lg,
    paddingVertical: 10,
    paddingHorizontal: theme.space_lg,
    backgroundColor: theme.white,
  },
  cover: { width: 75, height: 100, borderRadius: theme.radius_xs, backgroundColor: theme.fill_picture },
  texts: { flex: 1, minWidth: 0, gap: theme.space_xs },
  smallName: { marginTop: 6, fontSize: theme.font_size_caption },
  price: { marginTop: 'auto', alignSelf: 'flex-end' },
});
