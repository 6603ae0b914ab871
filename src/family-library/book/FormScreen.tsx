/*
 * Serves adding and editing a library book with one form. A new book goes straight to `BookForm`;
 * an existing one is loaded, tied to the current user and checked for locks before the form
 * appears. Saving validates first, then dispatches, and leaves the page only on success. Both
 * kinds of page sit in `GuardedPage`, which asks before typed values are lost.
 */
import { useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { WithUser } from '../../accounts';
import { alreadyReported, useDispatch, useEffectState, useNavigation, useRoute } from '../../app/hub';
import { settings } from '../../base/settings';
import {
  BasePage,
  BottomButton,
  FormScroll,
  HeaderButton,
  Notice,
  Toast,
  createStyles,
  useDialogs,
  useForm,
} from '../../kit';
import bookrackPicture from '../images/bookrack-empty.png';
import { BOOK_SOURCE, BOOK_STATUS, belongsTo, reviewTexts, type FavoriteBook } from '../records';
import { detailFormConfig, isUnchanged } from './fields';
import { FormField, type FormValues } from './FormField';
import { useLibraryBook } from './use-book';

export default function FamilyLibraryItemEditScreen() {
  const route = useRoute('FamilyLibraryItemEdit', 'FamilyLibraryItemAdd', 'FamilyLibraryManuImport');
  if (route.routeName === 'FamilyLibraryItemEdit') return <EditPage id={route.params.id} />;
  return (
    <GuardedPage title="手动录入">
      <BookForm />
    </GuardedPage>
  );
}

function EditPage({ id }: { id: string }) {
  const load = useLibraryBook(id);
  // The key remounts the form when the user changes, so one account's copy of the book and its
  // edits are not carried over to the next.
  return (
    <WithUser title="编辑">{(user) => <OwnBookForm key={user.id} load={load} userId={user.id} />}</WithUser>
  );
}

/** Fills the form once, from a fresh load. Later loads don't replace it. */
function OwnBookForm({
  load,
  userId,
}: {
  load: ReturnType<typeof useLibraryBook>;
  userId: number | undefined;
}) {
  const [book, setBook] = useState<FavoriteBook>();
  // Setting state during render is fine here because `!book` is false on the next pass; without
  // that test React would loop. `isFresh` matters since an outdated copy would stay in the form
  // for good.
  if (!book && load.book && load.isFresh) setBook(load.book);

  // Refuse before the user types anything: "编辑藏书" and copied URLs lead here in any state of the book.
  const refusal = book && whyLocked(book, userId);
  if (!book || refusal)
    return (
      <BasePage title="编辑" handleRefresh={load.reload}>
        {refusal ? <Notice picture={bookrackPicture} text={refusal} /> : load.fallback}
      </BasePage>
    );
  // The substitute picture is part of the book handed down, so it is both the initial value and
  // the baseline for `isUnchanged`. It doesn't count as an edit by itself.
  return (
    <GuardedPage title="编辑">
      <BookForm book={{ ...book, cover: book.cover || settings.coverPicture }} />
    </GuardedPage>
  );
}

/**
 * Undefined means the book may be edited. Ownership is tested first, so someone else's book gets
 * that message even while it is under review.
 */
function whyLocked(book: FavoriteBook, userId: number | undefined) {
  if (!belongsTo(book, userId)) return '只能修改自己的藏书';
  return book.status === BOOK_STATUS.notReviewed ? reviewTexts[book.status] : undefined;
}

/** A page whose back and cancel buttons ask for confirmation first. */
function GuardedPage(props: { title: string; children: ReactNode }) {
  const { goBack } = useNavigation();
  const { alert } = useDialogs();
  // The page doesn't know the form's values, so it asks even if nothing was changed. Only the
  // confirm button calls `goBack`.
  const askToLeave = () =>
    alert(null, '当前修改未保存，是否要退出？', [
      { text: '取消' },
      { text: '确认', type: 'default', onPress: goBack },
    ]);
  return (
    <BasePage
      {...props}
      onGoBack={askToLeave}
      rightContent={
        <HeaderButton primary onPress={askToLeave}>
          取消
        </HeaderButton>
      }
    />
  );
}

function BookForm({ book }: { book?: FavoriteBook }) {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  const form = useForm<FormValues>();
  const { loading: isSaving } = useEffectState('familyLibrary/saveBook');

  const save = () => {
    // Only the first message of the first failing field is shown, and nothing is sent.
    const [failure] = form.validateFields();
    if (failure) return Toast.info(failure.messages[0]!);
    const values = form.getFieldsValue();
    // An untouched book is not submitted again; the page just closes, as after a save.
    if (book && isUnchanged(book, values)) return goBack();
    const payload = { ...(book ? { id: book.id } : { source: BOOK_SOURCE.manual }), ...values };
    // A failed save keeps the page open with the typed values in place.
    return void dispatch({ type: 'familyLibrary/saveBook', payload }).then(goBack, alreadyReported);
  };
  // Each group is keyed by its first field, so no group in `detailFormConfig` may be empty.
  return (
    <FormScroll
      fills
      footer={
        <BottomButton loading={isSaving} onClick={save}>
          保存并提交审核
        </BottomButton>
      }
    >
      {detailFormConfig.map((group) => (
        <View key={group[0]!.key} style={styles.group}>
          {group.map((config) => (
            <FormField key={config.key} form={form} config={config} book={book} />
          ))}
        </View>
      ))}
    </FormScroll>
  );
}

const styles = createStyles({
  group: { marginBottom: 10 },
});
