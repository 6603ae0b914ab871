import { Part, useDispatch, useEffectState, useRoute, useShop } from '../../app/hub';
import type { RelatedItem } from '../../item/records';
import { ListView, Notice } from '../../kit';
import { Loaded } from './Loaded';

const drawBook = (book: RelatedItem) =>
  book && <Part name="ItemListItem" rowData={{ ...book, id: book.itemId }} />;

/** The other editions of a book, on paper and electronic. */
export default function RelationListScreen() {
  const dispatch = useDispatch();
  const { itemId } = useRoute('EbookRelationList').params;
  const books = useShop((state) => state.item?.itemRelations[itemId]);
  const { failure } = useEffectState('item/getItemRelations', itemId);
  return (
    <Loaded
      title="相关书籍"
      failure={failure}
      reload={() => dispatch({ type: 'item/getItemRelations', payload: { itemId } })}
    >
      {books && (
        <ListView
          rows={books}
          renderRow={drawBook}
          empty={<Notice picture="missing" text="暂无相关书籍" />}
        />
      )}
    </Loaded>
  );
}
