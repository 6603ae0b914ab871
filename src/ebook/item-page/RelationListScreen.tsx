/*
 * Lists the related books that the store holds under the route's `itemId`, wrapped in `Pending`
 * for the effect that gets them. The list is drawn only once the store has an array, so the empty
 * notice means that there are no related books, not that they haven't arrived.
 */
import { MainPart, Pending, useReload, useRoute, useShop } from '../../app/hub';
import type { RelatedItem } from '../../item/records';
import { BasePage, ListView, Notice, createStyles, theme } from '../../kit';

/**
 * An empty entry draws nothing. `id` is set after the spread, so `itemId` wins over an `id` of the
 * book's own.
 */
const drawBook = (book: RelatedItem) =>
  book && <MainPart name="ItemListItem" rowData={{ ...book, id: book.itemId }} />;

/** The other editions of a book, on paper and electronic. */
export default function RelationListScreen() {
  const { itemId } = useRoute('EbookRelationList').params;
  const books = useShop((state) => state.item?.itemRelations[itemId]);
  const reload = useReload();
  return (
    <BasePage title="相关书籍" handleRefresh={reload} style={styles.page}>
      <Pending effect="item/getItemRelations" id={itemId} text="加载中,请稍候">
        {books && (
          <ListView
            rows={books}
            renderRow={drawBook}
            empty={<Notice picture="missing" text="暂无相关书籍" />}
          />
        )}
      </Pending>
    </BasePage>
  );
}

const styles = createStyles({ page: { backgroundColor: theme.white } });
