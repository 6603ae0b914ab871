/*
 * Draws one library book as a pressable card that links to the book, with a stamp in the corner if
 * the book is not reviewed or is rejected. Details that are absent leave a blank line or a prompt,
 * so the lines below them don't move up. The card is memoised: when its parent renders again with
 * the same `book` and `library` objects, it is skipped, so a changed book must arrive as a new
 * object.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { formatDate } from '../../app/hub';
import { Pressable, Svg, Text, createStyles, getBorderStyle, theme } from '../../kit';
import { Cover } from '../Cover';
import { BOOK_STATUS, type FavoriteBook } from '../records';
import { bookLabel, bookLink, isOwn, type Library } from '../shelf/library';

/** Keeps an empty line's height. */
const EM_SPACE = '\u2003';

interface BookCardProps {
  book: FavoriteBook | null | undefined;
  library: Library;
}

export const FamilyLibraryBookCard = memo(function BookCard({ book, library }: BookCardProps) {
  // A missing row still fills its place, because cards are positioned by index and dropping one
  // would leave a hole in the row. There is no book to build a link from, so this card can't be
  // pressed.
  if (!book)
    return (
      <View style={styles.card}>
        <Text kind="note">该内容暂时无法显示</Text>
      </View>
    );
  // The fallbacks below use `||` or a truthiness check, so an empty string is treated like a
  // missing value.
  const { bookName, author, bookDesc, publisher, publishAt, status } = book;
  return (
    <Pressable
      name={bookLabel(book)}
      namedByContent
      link={bookLink(library, book)}
      feedback="none"
      tight
      style={styles.card}
    >
      <Cover uri={book.cover} size={200} style={styles.cover} />
      <View style={styles.words}>
        <Text numberOfLines={2} style={[styles.centred, styles.name]}>
          {bookName}
        </Text>
        <Text kind="note" numberOfLines={1} style={styles.centred}>
          {author || EM_SPACE}
        </Text>
        <View style={styles.description}>
          <Text numberOfLines={isOwn(library) ? 4 : 2} style={[styles.centred, styles.quiet]}>
            {bookDesc || '请为您的藏书编辑一段简介吧'}
          </Text>
        </View>
        <Text kind="note" numberOfLines={1} style={styles.centred}>
          {publisher ? `出版社: ${publisher}` : EM_SPACE}
        </Text>
        <Text kind="note" style={styles.centred}>
          {publishAt ? `出版时间: ${formatDate(publishAt, 'Y.M.D')}` : EM_SPACE}
        </Text>
      </View>
      <View style={styles.stamp}>
        {status === BOOK_STATUS.notReviewed && <Svg type="daishenhe" size={60} color={theme.gray} />}
        {status === BOOK_STATUS.reject && <Svg type="shenheweitongguo" size={60} />}
      </View>
    </Pressable>
  );
});

/**
 * The words take the spare height up to 232, and the description grows within them, which pushes
 * the publisher and date to the bottom. The stamp is positioned absolutely, so showing it moves
 * nothing else.
 */
const styles = createStyles({
  card: {
    flex: 1,
    maxHeight: 523,
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: theme.space_xl,
    overflow: 'hidden',
    borderRadius: theme.radius_md,
    backgroundColor: theme.white,
    ...getBorderStyle(''),
  },
  // On a short screen the cover shrinks to leave room for the text.
  cover: { flexShrink: 1, minHeight: 0, borderRadius: theme.radius_sm },
  words: { width: 200, flexGrow: 1, maxHeight: 232, marginTop: theme.space_lg },
  centred: { textAlign: 'center' },
  name: { marginBottom: theme.space_xs, fontSize: theme.font_size_subtitle, fontWeight: '500' },
  description: { flexGrow: 1, paddingTop: theme.space_lg, paddingBottom: theme.space_md },
  quiet: { color: theme.color_text_caption },
  stamp: { position: 'absolute', top: 12, right: 12 },
});
