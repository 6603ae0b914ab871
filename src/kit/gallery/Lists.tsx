/*
 * Shows the paged lists against made-up fetchers: a full list, a slow paged one, an empty one and
 * an unreliable one. Each fetcher answers with rows and a total, usePagedList turns it into a list
 * object, and the list component draws the rows through drawBook.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Text } from '../basics/Text';
import type { PageQuery } from '../lists/paged';
import { Pagination, PaginationFlatList } from '../lists/Pagination';
import { usePagedList } from '../lists/use-paged-list';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { Chapter, Exhibit } from './Exhibit';

interface Book {
  id: number;
  name: string;
}
const names = ['红楼梦', '呐喊', '儒林外史', '孽海花', '聊斋志异', '镜花缘', '老残游记'];
/**
 * Seven names repeat over 3000 ids: id 7 gets 红楼梦 again, since 7 % 7 is 0, and drawBook shows it
 * as 8.
 */
const books: Book[] = Array.from({ length: 3000 }, (_, id) => ({ id, name: names[id % names.length]! }));
const fetchAll = async () => ({ data: books, total: books.length });

const soon = () => new Promise<void>((done) => setTimeout(done, 600));
/**
 * Pages count from 1. Page 2 of size 10 is slice(10, 20), the books shown as 11 to 20.
 */
const pageOf = ({ pageNo = 1, pageSize = 10 }: PageQuery) =>
  books.slice((pageNo - 1) * pageSize, pageNo * pageSize);

async function fetchBooks(query: PageQuery) {
  await soon();
  return { data: pageOf(query), total: 35 };
}
async function fetchNothing() {
  await soon();
  return { data: [], total: 0 };
}
/**
 * Lives in the module, so it keeps counting across remounts. The test reads the old value: 0
 * succeeds, 1 throws, 2 succeeds. It is read after the delay, so requests are counted as they
 * finish waiting.
 */
let tries = 0;
/** Every other request fails. */
async function fetchBadly(query: PageQuery) {
  await soon();
  if (tries++ % 2) throw new Error('offline');
  return { data: pageOf(query), total: 30 };
}

const drawBook = ({ id, name }: Book) => (
  <View style={styles.row}>
    <Text>
      {id + 1} {name}
    </Text>
  </View>
);

const Frame = ({ children }: { children: ReactNode }) => <View style={styles.frame}>{children}</View>;
/**
 * Each instance calls the hook once and so has a list of its own; the fetchers are module
 * constants, so their identity is stable between renders.
 */
const Paged = ({ fetch }: { fetch: typeof fetchBooks }) => (
  <Frame>
    <PaginationFlatList list={usePagedList(fetch)} renderRow={drawBook} emptyText="暂无图书" hideJump />
  </Frame>
);

export const Lists = () => (
  <Chapter>
    <Exhibit name="Pagination" title="三千行" wide>
      <Frame>
        <Pagination list={usePagedList(fetchAll)} renderRow={drawBook} label="三千本书" />
      </Frame>
    </Exhibit>
    <Exhibit name="Pagination" title="两列" wide>
      <Frame>
        <Pagination list={usePagedList(fetchAll)} renderRow={drawBook} columns={2} gap={8} label="两列" />
      </Frame>
    </Exhibit>
    <Exhibit name="PaginationFlatList" title="分页加载" wide>
      <Paged fetch={fetchBooks} />
    </Exhibit>
    <Exhibit name="PaginationFlatList" title="没有内容" wide>
      <Paged fetch={fetchNothing} />
    </Exhibit>
    <Exhibit name="PaginationFlatList" title="网络不稳" wide>
      <Paged fetch={fetchBadly} />
    </Exhibit>
  </Chapter>
);

/**
 * The one-pixel margin lets the frame's colour show through as a line between the white rows.
 */
const styles = createStyles({
  frame: { height: 360, backgroundColor: theme.fill_body },
  row: { padding: theme.space_md, marginBottom: 1, backgroundColor: theme.white },
});
