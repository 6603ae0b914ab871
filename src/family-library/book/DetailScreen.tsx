/*
 * Shows one library book on two routes, the plain detail page and the shared one. The route and
 * the book's owner together decide what appears: editing, sharing, the review text and the shelf
 * location are for the owner, while others get the book's facts and the description under the
 * sharer's name. `useLibraryBook` supplies the book, and its `fallback` fills the page until the
 * book may be shown.
 */
import { View } from 'react-native';
import { useUserKnown } from '../../accounts';
import { Part, formatDate, linkTo, useRoute, useShop } from '../../app/hub';
import {
  ActivityIndicator,
  BasePage,
  HeaderButton,
  NavLine,
  PageScroll,
  Text,
  createStyles,
  theme,
} from '../../kit';
import { COVER_SIZE, Cover } from '../Cover';
import { BOOK_STATUS, belongsTo, reviewTexts, type FavoriteBook } from '../records';
import { UNNAMED_SHARER, bookShareData, hasShare } from '../share';
import { useLibraryBook } from './use-book';

export default function FamilyLibraryDetailScreen() {
  const route = useRoute('FamilyLibraryDetail', 'FamilyLibraryDetailShare');
  const user = useShop((state) => state.user.baseUser);
  const { book, loading, reload, fallback } = useLibraryBook(route.params.id);

  // On the shared route even the owner gets the visitor's view, because `isOwn` requires the other
  // route.
  const isShared = route.routeName === 'FamilyLibraryDetailShare';
  const isUserKnown = useUserKnown();
  // Checks ownership too: the owner's URL can be copied from the browser and opened by others.
  const isOwn = !isShared && !!book && belongsTo(book, user.id);
  // An empty or missing nickname falls back to `UNNAMED_SHARER`, and so does someone else's book
  // opened on the plain route, where no nickname is read.
  const writer = isOwn ? '我' : (isShared && route.params.sharerNickName) || UNNAMED_SHARER;
  // Editing is hidden while the book is `notReviewed`, the same status in which the edit form
  // refuses to open. Sharing needs the `access` status.
  const actions = book && isOwn && (
    <>
      {book.status !== BOOK_STATUS.notReviewed && (
        <HeaderButton primary link={linkTo('FamilyLibraryItemEdit', { id: book.id })}>
          编辑
        </HeaderButton>
      )}
      {hasShare && book.status === BOOK_STATUS.access && (
        <Part
          name="Share"
          shareData={bookShareData(user, book)}
          color={theme.brand_primary}
          style={styles.share}
        />
      )}
    </>
  );
  // The plain route waits until the user is known, because ownership can't be judged before. The
  // shared route doesn't wait. The toast spinner covers reloads of a book already loaded; without
  // a book, `fallback` is shown instead.
  return (
    <BasePage title="藏书详情" rightContent={actions} handleRefresh={reload}>
      {book && (isShared || isUserKnown) ? <BookPage book={book} isOwn={isOwn} writer={writer} /> : fallback}
      <ActivityIndicator toast animating={!!book && loading} />
    </BasePage>
  );
}

function BookPage({ book, isOwn, writer }: { book: FavoriteBook; isOwn: boolean; writer: string }) {
  // A status without a text, or no status at all, gives no review line.
  const review = isOwn && reviewTexts[book.status ?? ''];
  // The keys are the labels on screen and are drawn in this order. For visitors the last spread
  // adds nothing, so the location line is absent, whereas an empty value keeps its line and shows
  // `NotGiven`.
  const facts = {
    作者: book.author,
    ISBN: book.isbn,
    出版社: book.publisher,
    出版时间: book.publishAt ? formatDate(book.publishAt, 'Y.M.D') : '',
    ...(isOwn && { 藏书位置: book.bookLocation }),
  };
  // A book without an `itemId` has no shop page, so the link to it is left out.
  return (
    <PageScroll>
      {review ? <Text style={styles.review}>{review}</Text> : null}
      <View style={styles.book}>
        <Cover uri={book.cover} size={COVER_SIZE} style={styles.cover} />
        <View style={styles.facts}>
          <Text role="heading" style={styles.name}>
            {book.bookName || <NotGiven />}
          </Text>
          {Object.entries(facts).map(([label, value]) => (
            <Text key={label} kind="note">
              {label}：{value || <NotGiven />}
            </Text>
          ))}
        </View>
      </View>
      {book.itemId ? (
        <NavLine last link={linkTo('Item', { itemId: book.itemId })} style={styles.section}>
          查看商品详情
        </NavLine>
      ) : null}
      <View style={[styles.section, styles.description]}>
        <Text role="heading" kind="section">
          {writer}的简述
        </Text>
        <Text>{book.bookDesc || <NotGiven />}</Text>
      </View>
    </PageScroll>
  );
}

const NotGiven = () => <Text style={styles.notGiven}>未填写</Text>;

const styles = createStyles({
  share: { marginLeft: theme.space_xs, marginRight: -theme.space_sm },
  review: {
    paddingVertical: 6,
    paddingHorizontal: theme.space_md,
    backgroundColor: theme.fill_tip,
    color: theme.red,
  },
  book: { flexDirection: 'row', gap: theme.space_md, padding: theme.space_md, backgroundColor: theme.white },
  cover: { borderRadius: theme.radius_sm },
  facts: { flex: 1, gap: 6 },
  name: { fontSize: theme.font_size_subtitle, fontWeight: '500' },
  notGiven: { color: theme.color_text_placeholder },
  section: { marginTop: theme.space_sm },
  description: { gap: theme.space_sm, padding: theme.space_md, backgroundColor: theme.white },
});
