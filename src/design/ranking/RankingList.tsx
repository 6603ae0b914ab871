/*
 * Draws the titles of one or more rankings and, below them, the goods of the open one. Titles and
 * id lists are matched by position: the index of the open tab picks the entry of `itemIds` and
 * goes on to `RankedGoods`. Several titles make a tab bar, a single one a plain heading, and none
 * leaves the goods of the first list without a header.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { TabBar, Text, createStyles, theme } from '../../kit';
import type { DesignProps } from '../page/contract';
import { RankedGoods } from './RankedGoods';

interface Settings {
  /** Titles, joined by commas. */
  rankTab: string | number;
  colorTab: string;
  /** For each tab, its item ids in rank order, joined by commas. */
  itemIds: (string | number)[];
}

/**
 * "3, 7,,9" gives 3, 7 and 9, and a lone number such as 42 gives one id. A null entry reaches this
 * component as an empty text, so it yields no ids but keeps the later lists at their tabs.
 */
const idsOf = (ids: string | number = '') =>
  String(ids)
    .split(',')
    .map((id) => id.trim())
    .filter(Boolean);

/** `design/ranking-list` */
export default function RankingList({ designContext, gotoPage }: DesignProps<Settings>) {
  const { rankTab, colorTab = theme.brand_primary, itemIds = [] } = designContext;
  // Kept in one state, so that a tap changes the tab and the turn in the same update.
  const [{ active, turn }, setActive] = useState({ active: 0, turn: 0 });
  // A single title may be saved as a number, which has no `split`, hence the conversion to text.
  const titles = rankTab ? String(rankTab).split(',') : [];
  return (
    <View style={styles.page}>
      {titles.length > 1 && (
        <TabBar
          tabs={titles.map((title, key) => ({ title, key: String(key) }))}
          activeTab={active}
          // A tap on the open tab loads it again.
          goToPage={(index) => setActive({ active: index, turn: turn + 1 })}
          animated={false}
          style={styles.tabs}
          tabStyle={styles.tab}
          tabTextActiveStyle={{ color: colorTab }}
          underlineStyle={[styles.underline, { backgroundColor: colorTab }]}
        />
      )}
      {titles.length === 1 && (
        <View style={styles.title}>
          <Text style={{ color: colorTab }}>{rankTab}</Text>
          <View style={[styles.bar, { backgroundColor: colorTab }]} />
        </View>
      )}
      <RankedGoods tab={active} ids={idsOf(itemIds[active])} turn={turn} gotoPage={gotoPage} />
    </View>
  );
}

const styles = createStyles({
  page: { flex: 1, minHeight: 0 },
  tabs: { backgroundColor: theme.smoke },
  tab: { height: 40 },
  underline: { width: 16, height: 2 },
  title: {
    height: 40,
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 6,
    borderBottomWidth: 1,
    borderBottomColor: 'rgb(238, 238, 238)',
  },
  bar: { width: 16, height: 2 },
});
