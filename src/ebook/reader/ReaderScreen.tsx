import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { useNavigation, useRoute } from '../../app/hub';
import { Header, HiddenHeading, Notice, createStyles, theme } from '../../kit';
import { bookTable } from '../../platform/database';
import { resetBookInfo } from '../store/books';
import { useQuestions } from '../store/questions';
import { Reader } from './Reader';

/** A downloaded book, opened at the last reading position. Works offline. */
export default function ReaderScreen() {
  const { goBack } = useNavigation();
  const { confirm } = useQuestions();
  const combinedKey = useRoute('EPubReader').params.bookInfo?.combinedKey ?? '';
  const [book] = useState(() => bookTable.get(combinedKey));
  const [hasFailed, setFailed] = useState(false);

  useEffect(() => void bookTable.update({ combinedKey, lastReadTime: Date.now() }), [combinedKey]);

  async function fail() {
    setFailed(true);
    if (!(await confirm('', '资源解析失败，请重新获取', '确认'))) return;
    await resetBookInfo(combinedKey);
    goBack();
  }

  return (
    <View style={styles.page}>
      <HiddenHeading>{book?.bookName ?? '阅读'}</HiddenHeading>
      {book && !hasFailed ? (
        <Reader book={book} onFail={() => void fail()} />
      ) : (
        <>
          <Header />
          <Notice picture="missing" text="获取资源失败" />
        </>
      )}
    </View>
  );
}

const styles = createStyles({ page: { flex: 1, backgroundColor: theme.white } });
