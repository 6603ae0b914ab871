/*
 * Draws one book of the grid: cover, name, review tag and, in edit mode, a selection mark.
 * `isSelected` decides what a tap does: undefined opens the book, while true or false makes the
 * cell a checkbox. A long press on one's own book calls the same toggle.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { Pressable, Svg, Text, createStyles, theme } from '../../kit';
import { Cover } from '../Cover';
import { BOOK_STATUS, type FavoriteBook } from '../records';
import { bookLabel, bookLink, isOwn, type Library } from './library';

/**
 * Passed books have no entry and so get no tag, and neither does a book without a status.
 */
const reviewTags: Record<string, { text: string; color: string } | undefined> = {
  [BOOK_STATUS.notReviewed]: { text: '待审核', color: theme.gray },
  [BOOK_STATUS.reject]: { text: 'x 未通过', color: theme.red },
};

interface BookItemProps {
  book: FavoriteBook;
  library: Library;
  /** Undefined outside edit mode. */
  isSelected: boolean | undefined;
  /** Toggles the book's selection. Outside edit mode, a long press calls it. */
  onToggle(bookId: number): void;
}

/**
 * With `memo`, selecting one book redraws just the cells whose props changed. This works only
 * while the parent passes a stable `onToggle`, which is why that takes the id instead of being
 * made for each book.
 */
export const FamilyLibraryBookItem = memo(function BookItem({
  book,
  library,
  isSelected,
  onToggle,
}: BookItemProps) {
  const tag = reviewTags[book.status ?? ''];
  const toggle = () => onToggle(book.id);
  // The user's own books are not `<a href>`: a long press on a link opens the browser's context menu.
  const control =
    isSelected === undefined
      ? ({ role: isOwn(library) ? 'button' : 'link', link: bookLink(library, book) } as const)
      : ({ role: 'checkbox', checked: isSelected, onPress: toggle } as const);
  // A long press is offered only in one's own library, as a shared one can't be edited. The cover
  // takes no pointer events, so presses reach the cell and not the image.
  return (
    <Pressable
      {...control}
      name={bookLabel(book)}
      namedByContent={!!tag}
      onLongPress={isOwn(library) ? toggle : undefined}
      tight
      style={styles.cell}
    >
      <View style={styles.cover}>
        <Cover uri={book.cover} size={93} />
      </View>
      <Text numberOfLines={2} style={styles.name}>
        {book.bookName}
      </Text>
      {tag && <Text style={[styles.tag, { backgroundColor: tag.color }]}>{tag.text}</Text>}
      {isSelected !== undefined && (
        <View style={styles.mark}>
          <SelectionMark isSelected={isSelected} />
        </View>
      )}
    </Pressable>
  );
});

/**
 * The color changes along with the icon, so both show the selection.
 */
export const SelectionMark = ({ isSelected }: { isSelected: boolean }) => (
  <Svg
    type={isSelected ? 'xuanze' : 'weixuanze'}
    size={18}
    color={isSelected ? theme.brand_primary : theme.gray}
  />
);

/**
 * Names have a minimum height of 36, two lines of 18, so a short name takes as much room as a long
 * one and the rows stay even. The mark's radius of 9 is half the icon's 18, which makes its white
 * ground a circle.
 */
const styles = createStyles({
  cell: {
    alignItems: 'center',
    gap: theme.space_md,
    marginTop: theme.space_md,
    marginHorizontal: 6,
    paddingTop: theme.space_sm,
    paddingBottom: theme.space_md,
    borderRadius: theme.radius_md,
    backgroundColor: theme.white,
  },
  cover: { overflow: 'hidden', borderRadius: theme.radius_xs, pointerEvents: 'none' },
  name: { width: 93, minHeight: 36, fontSize: theme.font_size_subhead, lineHeight: 18, textAlign: 'center' },
  tag: {
    position: 'absolute',
    top: 8,
    paddingHorizontal: theme.space_xs,
    borderRadius: theme.radius_xs,
    fontSize: theme.font_size_caption,
    color: theme.white,
  },
  mark: { position: 'absolute', top: 8, left: 8, borderRadius: 9, backgroundColor: theme.white },
});
