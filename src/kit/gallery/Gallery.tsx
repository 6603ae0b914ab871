/*
 * Shows one chapter of controls at a time under a header and a tab bar. The kit's own chapters and
 * those passed in are joined into one list, and a single index selects both the active tab and the
 * component drawn below it. Choosing a tab sets that index, which re-renders the page with another
 * chapter.
 */
import { useState } from 'react';
import type { ComponentType } from 'react';
import { View } from 'react-native';
import { Header } from '../page/Header';
import { createStyles } from '../styles';
import { TabBar } from '../tabs/TabBar';
import { theme } from '../theme';
import { Basics } from './Basics';
import { Controls } from './Controls';
import { Dialogs } from './Dialogs';
import { Forms } from './Forms';
import { Icons } from './Icons';
import { Lists } from './Lists';
import { Marks } from './Marks';
import { Pages } from './Pages';
import { Pickers } from './Pickers';
import { Pictures } from './Pictures';
import { Rows } from './Rows';
import { Switching } from './Switching';

interface ChapterEntry {
  title: string;
  Chapter: ComponentType;
}

/** The kit's folders, in the order of its index. */
const kitChapters: ChapterEntry[] = [
  { title: '基础', Chapter: Basics },
  { title: '控件', Chapter: Controls },
  { title: '标记', Chapter: Marks },
  { title: '行', Chapter: Rows },
  { title: '切换', Chapter: Switching },
  { title: '列表', Chapter: Lists },
  { title: '页面', Chapter: Pages },
  { title: '弹层', Chapter: Dialogs },
  { title: '滚轮', Chapter: Pickers },
  { title: '表单', Chapter: Forms },
  { title: '图文', Chapter: Pictures },
  { title: '图标', Chapter: Icons },
];

/** Every control of the kit in its states. `more` are chapters for the features' controls. */
export default function Gallery({ more }: { more: readonly ChapterEntry[] }) {
  // The kit's twelve chapters take indexes 0 to 11, so the first entry of `more` is page 12.
  const chapters = [...kitChapters, ...more];
  const [page, setPage] = useState(0);
  // The assertion holds as long as the index stays inside the joined list; `more` must not shrink
  // below the selected page. Because the chapter is rendered as a component type, switching to a
  // different one unmounts the old one and drops its local state.
  const { Chapter } = chapters[page]!;
  return (
    <View style={styles.page}>
      <Header title="控件一览" />
      <TabBar tabs={chapters} activeTab={page} goToPage={setPage} />
      <Chapter />
    </View>
  );
}

const styles = createStyles({
  // Stays at the design's width in a wider window.
  page: { flex: 1, width: '100%', maxWidth: 375, alignSelf: 'center', backgroundColor: theme.fill_body },
});
