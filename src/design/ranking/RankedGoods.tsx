/*
 * Shows one ranking as a paged list of numbered rows. The caller hands over the ids of the whole
 * ranking, and `fetchRanked` cuts them into pages and asks the server for the records of one page
 * at a time. `usePagedList` drives those requests and `Pagination` draws the result, passing each
 * row its index, from which the rank follows. A row's link and the button of the empty list both
 * leave through `gotoPage`.
 */
import { useCallback } from 'react';
import { View } from 'react-native';
import { Image, Pagination, Pressable, Text, createStyles, theme, usePagedList } from '../../kit';
import type { PageQuery } from '../../kit';
import { PriceLine, pricesText } from '../goods/PriceLine';
import { itemLinkProps } from '../goods/open-item';
import { pricesOf } from '../goods/prices';
import { writerOf } from '../goods/records';
import type { PageServices } from '../page/contract';
import type { RankedItem } from '../records';
import { getRankedItems } from '../services';

interface RankedGoodsProps {
  /**
   * The tab's index from 0, which is also sent to the server as the ranking's type.
   */
  tab: number;
  /**
   * The whole ranking in rank order, not one page of it: both the paging and the total are worked
   * out from it.
   */
  ids: readonly string[];
  /** A change loads the goods again. */
  turn: number;
  gotoPage: PageServices['gotoPage'];
}

/**
 * Pages count from 1. With 25 ids and a page size of 10, page 3 takes `slice(20, 30)`, which holds
 * the last five ids.
 */
async function fetchRanked({
  tab,
  ids,
  pageNo = 1,
  pageSize,
}: Pick<RankedGoodsProps, 'tab' | 'ids'> & PageQuery) {
  const page = ids.slice(pageSize * (pageNo - 1), pageSize * pageNo);
  // An empty slice is answered here without a request, as for a tab without ids or a page past the
  // end. The total is the number of ids, whatever number of records the server returns.
  return { data: page.length ? await getRankedItems(tab, pageNo, page) : [], total: ids.length };
}

/** The goods of one tab, numbered from the top. */
export function RankedGoods({ tab, ids, turn, gotoPage }: RankedGoodsProps) {
  // `turn` is what differs when the open tab is tapped again, since its number and ids stay the
  // same.
  const list = usePagedList(fetchRanked, { tab, ids }, { shouldChange: turn });
  // The index counts from 0 and the rank from 1. The callback keeps its identity until `gotoPage`
  // changes, so a render of the list alone doesn't hand over a new one.
  const renderRow = useCallback(
    (item: RankedItem, index: number) => <RankedRow item={item} rank={index + 1} gotoPage={gotoPage} />,
    [gotoPage],
  );
  return (
    <Pagination
      list={list}
      renderRow={renderRow}
      label="排行榜"
      contentContainerStyle={styles.list}
      emptyImgUri="nothingFound"
      emptyText="暂无数据"
      isDesignPart
      onEmptyJump={() => gotoPage('/index')}
    />
  );
}

type RowProps = { item: RankedItem; rank: number } & Pick<PageServices, 'gotoPage'>;

/** "鲁迅 著". A name can already end in its role, as "蘅塘退士 编" does. */
const creditOf = (writer: string | undefined) =>
  writer && (/\s\S{0,2}[著编译注撰辑选校]$/.test(writer) ? writer : `${writer} 著`);

function RankedRow({ item, rank, gotoPage }: RowProps) {
  const { name, mainImage, advertise } = item;
  // "鲁迅" becomes "鲁迅 著", while "蘅塘退士 编" already ends in a space and a role and stays as it is. A
  // missing writer stays empty and drops out of the spoken name below.
  const credit = creditOf(writerOf(item));
  // Worked out once, so that the spoken name and the visible price line agree.
  const prices = pricesOf(item, 'strip');
  return (
    <Pressable
      name={[`第${rank}名`, name, advertise, credit, pricesText(prices)].filter(Boolean).join('，')}
      namedByContent
      {...itemLinkProps(item, gotoPage)}
      style={styles.row}
    >
      <Image source={{ uri: mainImage }} style={styles.picture} />
      <View style={[styles.rank, { backgroundColor: rankColors[rank - 1] ?? defaultRankColor }]}>
        <Text style={styles.number}>{rank}</Text>
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <Text numberOfLines={2} style={styles.advertise}>
          {advertise}
        </Text>
        <Text numberOfLines={1} kind="note" style={styles.writer}>
          {credit}
        </Text>
        <View style={styles.prices}>
          <PriceLine {...prices} />
        </View>
      </View>
    </Pressable>
  );
}

/**
 * Looked up by `rank - 1`: ranks 1 to 3 have their own colour, and rank 4 reads past the end and
 * gets the default.
 */
const rankColors = ['#D9A228', '#8D99A6', '#B87648'];
const defaultRankColor = '#B9B1A6';

/**
 * The badge's offset of 10 equals the row's padding, which puts it on the picture's corner. The
 * advertising text has a fixed height of two 18-point lines and the writer a minimum height, so
 * rows with missing texts keep the same layout.
 */
const styles = createStyles({
  list: { paddingHorizontal: 12, paddingTop: 10, paddingBottom: 45 },
  row: {
    flexDirection: 'row',
    gap: 12,
    padding: 10,
    marginBottom: 10,
    borderRadius: theme.radius_md,
    backgroundColor: theme.white,
  },
  picture: { width: 110, height: 110, borderRadius: theme.radius_sm },
  rank: {
    position: 'absolute',
    top: 10,
    left: 10,
    minWidth: 25,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderTopLeftRadius: theme.radius_sm,
    borderBottomRightRadius: theme.radius_md,
  },
  number: { fontSize: theme.font_size_subtitle, lineHeight: 22, fontWeight: '600', color: theme.white },
  texts: { flex: 1, minWidth: 0, justifyContent: 'space-between' },
  prices: { flexDirection: 'row' },
  name: { fontSize: theme.font_size_subtitle, lineHeight: 22, fontWeight: '600' },
  advertise: {
    height: 36,
    fontSize: theme.font_size_subhead,
    lineHeight: 18,
    color: theme.color_text_secondary,
  },
  writer: { minHeight: 18 },
});
