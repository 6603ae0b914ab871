import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useDispatch, useEffectState, useNavigation, useRoute, useIsHere } from '../../app/hub';
import { settings } from '../../base/settings';
import {
  BasePage,
  Button,
  FormScroll,
  HeaderButton,
  Modal,
  Toast,
  createStyles,
  safeBottom,
  theme,
  useForm,
} from '../../kit';
import { BOOK_SOURCE, type FavoriteBook } from '../records';
import { detailFormConfig, isUnchanged } from './fields';
import { FormField, type FormValues } from './FormField';
import { useBook } from './use-book';

export default function FamilyLibraryItemEdit() {
  const route = useRoute('FamilyLibraryItemEdit', 'FamilyLibraryItemAdd', 'FamilyLibraryManuImport');
  if (route.routeName === 'FamilyLibraryItemEdit') return <EditPage id={route.params.id} />;
  return (
    <GuardedPage title="手动录入">
      <BookForm />
    </GuardedPage>
  );
}

function EditPage({ id }: { id: string }) {
  const { book, reload, instead } = useBook(id);
  return (
    <GuardedPage title="编辑" handleRefresh={reload}>
      {book ? <BookForm book={{ ...book, cover: book.cover || settings.coverPicture }} /> : instead}
    </GuardedPage>
  );
}

/** Both ways out of its header ask first. */
function GuardedPage(props: { title: string; handleRefresh?(): unknown; children: ReactNode }) {
  const { goBack } = useNavigation();
  const askToLeave = () =>
    void Modal.alert(null, '当前修改未保存，是否要退出？', [
      { text: '取消' },
      { text: '确认', type: 'default', onPress: goBack },
    ]);
  return (
    <BasePage
      {...props}
      onGoBack={askToLeave}
      rightContent={<HeaderButton onPress={askToLeave}>取消</HeaderButton>}
    />
  );
}

function BookForm({ book }: { book?: FavoriteBook }) {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  const form = useForm<FormValues>();
  const { loading: isSaving } = useEffectState('familyLibrary/saveBook');
  const isHere = useIsHere();

  const save = () => {
    const [failure] = form.validateFields();
    if (failure) return Toast.info(failure.messages[0]!);
    const values = form.getFieldsValue();
    if (book && isUnchanged(book, values)) return goBack();
    const payload = { ...(book ? { id: book.id } : { source: BOOK_SOURCE.manual }), ...values };
    return void dispatch({ type: 'familyLibrary/saveBook', payload }).then(
      () => isHere.current && goBack(),
      // The user has been told, and the form keeps its values.
      () => {},
    );
  };
  return (
    <FormScroll
      fills
      footer={
        <View style={styles.bar}>
          <Button type="primary" size="global" loading={isSaving} onClick={save}>
            保存并提交审核
          </Button>
        </View>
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
  bar: { paddingBottom: safeBottom, backgroundColor: theme.white },
});
