/*
 * Fills the app's search popup for adding books: typing requests suggestions through the `common`
 * store, and the popup's child lists recent purchases that can be added directly. A submitted
 * keyword goes to the parent, which decides where to navigate.
 */
import { useEffect } from 'react';
import { Part, useDispatch, useShop } from '../../app/hub';
import { PaginationFlatList, Text, createStyles, theme, usePagedList } from '../../kit';
import { BOOK_SOURCE } from '../records';
import { FamilyLibraryAddRow } from './AddRow';
import { purchasedBooks } from './sources';

interface SearchModalProps {
  visible: boolean;
  q?: string;
  onClose(): void;
  onSearchInputSubmit(keyword: string): void;
}

/** Searches for books to add. Shows suggestions while typing, otherwise the user's purchases. */
export function FamilyLibrarySearchModal(props: SearchModalProps) {
  const { visible, onClose } = props;
  const dispatch = useDispatch();
  const searchTips = useShop(({ common }) => common.searchTips);
  // The cleanup exists only while the modal is visible, and runs when it is hidden or unmounted.
  // The suggestions live in shared state, so without this the next opening would start with old
  // ones.
  useEffect(
    () => (visible ? () => void dispatch({ type: 'common/clearSearchTips' }) : undefined),
    [dispatch, visible],
  );
  return (
    <Part
      name="SearchPopIndex"
      {...props}
      placeholder="搜索书名、作者或ISBN"
      searchTips={searchTips}
      getSearchTips={(keyword) => void dispatch({ type: 'common/getSearchTip', payload: { keyword } })}
    >
      <RecentPurchases closeModal={onClose} />
    </Part>
  );
}

/**
 * Hands `closeModal` on to each row, so the popup is gone before a row opens another screen.
 */
function RecentPurchases({ closeModal }: { closeModal(): void }) {
  const list = usePagedList(purchasedBooks);
  // Without purchases nothing is drawn, neither a heading nor an empty notice.
  if (list.status === 'empty') return null;
  return (
    <PaginationFlatList
      list={list}
      label="最近购买"
      // Keyed by index: an item repeats if several of its editions were bought.
      keyOf={(_, index) => index}
      renderRow={(item) => (
        <FamilyLibraryAddRow item={item} source={BOOK_SOURCE.item} closeModal={closeModal} />
      )}
      header={
        list.status === 'ready' && (
          <Text role="heading" kind="section" style={styles.title}>
            最近购买
          </Text>
        )
      }
    />
  );
}

const styles = createStyles({ title: { paddingTop: theme.space_sm, paddingHorizontal: theme.space_md } });
