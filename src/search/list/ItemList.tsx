/*
 * Connects the paged list to the search cards. It fixes how rows, columns and spacing look and
 * passes the remaining list props through. A tap on a card stores a preview of the item for the
 * item page and reports the click.
 */
import { useCallback } from 'react';
import { trackAnalyticsEvent } from '../../app/hub';
import { Pagination, createStyles, rem, theme, type PaginationProps } from '../../kit';
import { rememberPreview } from '../../item';
import { currentPriceOf } from './activity-tags';
import { plainNameOf } from './highlights';
import { ItemListItem } from './ItemListItem';
import type { SearchItem } from './records';

type Replaced = 'renderRow' | 'columns' | 'gap' | 'contentContainerStyle';
export interface ItemListProps extends Omit<PaginationProps<SearchItem>, Replaced> {
  isTwoCol?: boolean;
  /** Gives each card a cart button. Must be referentially stable. */
  onAddToCart?(item: SearchItem): Promise<unknown>;
}

/**
 * The preview holds what the card showed: the name without highlight marks, the main or else the
 * item image, and the banner activity's price if it has one.
 */
function track(item: SearchItem) {
  const { id } = item;
  rememberPreview(id, {
    ...item,
    name: plainNameOf(item),
    mainImage: item.mainImage ?? item.itemImageUrl,
    lowPrice: currentPriceOf(item),
  });
  trackAnalyticsEvent({
    eventId: '点击商品',
    eventType: '点击事件',
    pageName: '搜索结果页',
    labels: { itemId: String(id) },
  });
}

/** A list of items in one or two columns. A tap opens the item. */
export default function ItemList({ isTwoCol = false, onAddToCart, style, ...props }: ItemListProps) {
  // Keeps its identity until the layout or the cart callback changes. `track` is a module
  // function, so the memoized cards also get stable props.
  const renderRow = useCallback(
    (item: SearchItem) => <ItemListItem rowData={item} onPress={track} {...{ isTwoCol, onAddToCart }} />,
    [isTwoCol, onAddToCart],
  );
  return (
    <Pagination
      {...props}
      renderRow={renderRow}
      columns={isTwoCol ? 2 : 1}
      gap={rem(7)}
      style={[styles.list, style]}
      contentContainerStyle={styles.content}
    />
  );
}

ItemList.Item = ItemListItem;

const styles = createStyles({
  list: { backgroundColor: theme.fill_body },
  content: { paddingHorizontal: 12, paddingBottom: 12 },
});
