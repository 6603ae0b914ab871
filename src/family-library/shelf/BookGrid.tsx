/*
 * Shows a library as a grid of three columns with a bottom bar, and lets its owner select and
 * delete books. `usePagedList` supplies the rows and the status, and `useEditMode` works on that
 * same list. `selectedIds` is undefined outside edit mode, and this one value switches the header,
 * the bar's buttons, the count and the rows between the two modes.
 */
import { useCallback, useRef, type ReactNode } from 'react';
import { View } from 'react-native';
import { useReloadBack } from '../../app/hub';
import { PaginationFlatList, createStyles, usePagedList, type ListHandle } from '../../kit';
import { BOOK_LIST_PAGE_SIZE, type FavoriteBook } from '../records';
import { getBookList } from '../services';
import { FamilyLibraryBookItem } from './BookItem';
import { BottomBar, SvgTouch } from './BottomBar';
import type { GuideStep } from './CoachMarks';
import { DeleteBar, DeleteDialog, EditHeader } from './EditBars';
import { isOwn, type ModeProps } from './library';
import { FamilyLibraryEmpty, LibraryPage } from './LibraryPage';
import { useEditMode } from './use-edit-mode';

/**
 * Looked up by the list's status; while the list is in another state, such as loading, there is no
 * guide.
 */
const guideSteps: Record<string, GuideStep | undefined> = { empty: 'STEP-1', ready: 'STEP-2' };

interface BookGridProps extends ModeProps {
  /** Above the first row. */
  renderListHeader?: ReactNode;
}

export function FamilyLibraryBookGrid({ library, onToggleMode, renderListHeader }: BookGridProps) {
  const list = usePagedList(getBookList, library.pageType, { pageSize: BOOK_LIST_PAGE_SIZE });
  useReloadBack(list.reload);
  const view = useRef<ListHandle>(null);
  const edit = useEditMode(list);
  const { selectedIds, toggle } = edit;
  // The function changes only with the library or the selection. With [3] selected, book 3 gets
  // true and book 4 false; without a selection list, both get undefined, which a row takes as "not
  // in edit mode".
  const renderRow = useCallback(
    (book: FavoriteBook) => (
      <FamilyLibraryBookItem
        book={book}
        library={library}
        isSelected={selectedIds?.includes(book.id)}
        onToggle={toggle}
      />
    ),
    [library, selectedIds, toggle],
  );
  // The count stays blank until the list has loaded, so it doesn't start at 0, and while books are
  // being selected.
  const isCounted = !selectedIds && (list.status === 'ready' || list.status === 'empty');
  return (
    <LibraryPage
      library={library}
      books={list.rows}
      guideStep={isOwn(library) ? guideSteps[list.status] : undefined}
      refresh={() => {
        // Jumps to the top without animation, so the restarted list begins at its first row.
        view.current?.scrollTo({ y: 0, animated: false });
        return list.restart();
      }}
      header={selectedIds && <EditHeader edit={edit} />}
      renderBar={(addButton) => (
        <BottomBar
          count={isCounted ? `共${list.total ?? list.rows.length}本` : ''}
          overlay={<DeleteBar edit={edit} />}
        >
          {!selectedIds && (
            <>
              <SvgTouch name="切换到卡片模式" iconType="qiehuanqiapianmoshi" onPress={onToggleMode} />
              {addButton}
            </>
          )}
        </BottomBar>
      )}
    >
      <PaginationFlatList
        ref={view}
        list={list}
        label="藏书"
        columns={3}
        gap={0}
        renderRow={renderRow}
        header={renderListHeader}
        showsScrollBar={false}
        emptyComponent={<FamilyLibraryEmpty />}
        footer={<View style={styles.end} />}
        contentContainerStyle={styles.content}
      />
      <DeleteDialog edit={edit} />
    </LibraryPage>
  );
}

/**
 * These 6 and the 6 of a cell's own margin make 12 at the edges, as much as between two cells.
 */
const styles = createStyles({ content: { paddingHorizontal: 6 }, end: { height: 12 } });
