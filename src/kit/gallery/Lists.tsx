import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '../controls/Button';
import { createStyles } from '../styles';
import { Text } from '../basics/Text';
import { theme } from '../theme';
import { CommentPopup } from '../dialogs/CommentPopup';
import { Pagination } from '../lists/Pagination';
import { PaginationFlatList } from '../lists/PaginationFlatList';
import { usePagedList } from '../lists/use-paged-list';
import type { PageQuery } from '../lists/paged';

interface Book {
  id: number;
  name: string;
}
const names = ['红楼梦', '呐喊', '儒林外史', '围城之外', '聊斋志异', '镜花缘', '老残游记'];
const books: Book[] = Array.from({ length: 3000 }, (_, id) => ({ id, name: names[id % names.length]! }));
const later = <T,>(answer: () => T) =>
  new Promise<T>((resolve, reject) => {
    setTimeout(() => {
      try {
        resolve(answer());
      } catch (failure) {
        reject(failure as Error);
      }
    }, 600);
  });

const fetchBooks = ({ pageNo = 1, pageSize = 10 }: PageQuery) =>
  later(() => ({ data: books.slice((pageNo - 1) * pageSize, pageNo * pageSize), total: 35 }));
const fetchNothing = () => later(() => ({ data: [], total: 0 }));
let tries = 0;
/** Every other request fails. */
const fetchBadly = (query: PageQuery) =>
  later(() => {
    if (tries++ % 2) throw new Error('offline');
    return { data: books.slice((query.pageNo! - 1) * 10, query.pageNo! * 10), total: 30 };
  });

const drawBook = ({ item }: { item: Book }) => (
  <View style={styles.row}>
    <Text>
      {item.id + 1} {item.name}
    </Text>
  </View>
);
const drawRow = (item: Book) => drawBook({ item });

function Paged({ fetch }: { fetch: typeof fetchBooks }) {
  return (
    <View style={styles.frame}>
      <PaginationFlatList {...usePagedList(fetch)} renderItem={drawBook} emptyText="暂无图书" hideJump />
    </View>
  );
}
const everything = { data: books, total: books.length };

/** The paged lists: in use, with all rows at once, side by side, empty, and with a bad network. */
export default function Lists() {
  const [isOpen, setOpen] = useState(false);
  return (
    <View style={styles.page}>
      <Paged fetch={fetchBooks} />
      <View style={styles.frame}>
        <Pagination dataList={everything} renderRow={drawRow} label="三千本书" />
      </View>
      <View style={styles.frame}>
        <Pagination dataList={everything} renderRow={drawRow} columns={2} gap={8} label="两列" />
      </View>
      <Paged fetch={fetchNothing} />
      <Paged fetch={fetchBadly} />
      <Button onClick={() => setOpen(true)}>写评论</Button>
      <CommentPopup
        visible={isOpen}
        commentatorName="林黛玉"
        onClose={() => setOpen(false)}
        returnInfo={() => setOpen(false)}
      />
    </View>
  );
}

const styles = createStyles({
  page: { gap: theme.space_md },
  frame: { height: 360, backgroundColor: theme.fill_body },
  row: { padding: 12, marginBottom: 1, backgroundColor: theme.white },
});
