/*
 * Lists a shop's goods page by page through the `getData` it is given. The sort code and the
 * column layout are held here: the code goes into the query and so decides what is fetched, while
 * the layout only changes how the fetched goods are drawn.
 */
import { useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { createStyles, usePagedList, type FetchPage } from '../../kit';
import { ColumnCell, SortBar, SortCell, TwoWayCell } from '../filter/SortBar';
import { sortCodes } from '../filter/values';
import ItemList, { type ItemListProps } from '../list/ItemList';
import type { SearchItem } from '../list/records';
import type { SearchSortCode } from '../records';

/**
 * What `getData` receives besides the paging. `showInStock` is `true` in each query made here.
 */
export interface ShopItemQuery {
  shopId: string | number;
  sort: SearchSortCode;
  showInStock: boolean;
}

interface ShopItemListProps extends Pick<ItemListProps, 'isDesignPart'> {
  shopId: string | number;
  /** Passed in because a publisher's page and a designed page use different endpoints. */
  getData: FetchPage<SearchItem, ShopItemQuery>;
  /** Scrolls with the goods, above them. Hidden if the shop has no goods. */
  header?: ReactNode;
}

/** A shop's in-stock goods, under a fixed sort bar. */
export default function ShopItemList({ shopId, getData, header, ...page }: ShopItemListProps) {
  // Starts with the code of the first cell, so that cell is marked active from the beginning.
  const [sort, setSort] = useState<SearchSortCode>(sortCodes.usual);
  const [isTwoCol, setTwoCol] = useState(false);
  const list = usePagedList(getData, { shopId, sort, showInStock: true });
  // Pressing the active sort again restarts the list. Setting the same code wouldn't do so, as
  // React ignores a state change to an equal value. The header is withheld only for the status
  // 'empty', so it can already be seen while the first page loads.
  return (
    <View style={styles.page}>
      <ShopSortBar
        {...{ sort, isTwoCol }}
        onSortChange={(code) => (code === sort ? void list.restart() : setSort(code))}
        toggleColType={() => setTwoCol(!isTwoCol)}
      />
      <ItemList
        {...page}
        list={list}
        isTwoCol={isTwoCol}
        header={list.status === 'empty' ? undefined : header}
        emptyImgUri="nothingFound"
        emptyText="暂无商品"
      />
    </View>
  );
}

interface ShopSortBarProps {
  sort: SearchSortCode;
  isTwoCol: boolean;
  onSortChange(code: SearchSortCode): void;
  toggleColType(): void;
}

function ShopSortBar({ sort, isTwoCol, onSortChange, toggleColType }: ShopSortBarProps) {
  // The price cell takes two codes, and the others one each.
  const { usual, sales, cheapFirst, dearFirst } = sortCodes;
  return (
    <SortBar>
      <SortCell label="综合" active={sort === usual} onPress={() => onSortChange(usual)} />
      <SortCell label="销量" active={sort === sales} onPress={() => onSortChange(sales)} />
      <TwoWayCell label="价格" codes={[cheapFirst, dearFirst]} sort={sort} onSort={onSortChange} />
      <ColumnCell isTwoCol={isTwoCol} onPress={toggleColType} />
    </SortBar>
  );
}

/**
 * On the web, `minHeight: 0` lets the page shrink below the height of its content, so that the
 * list scrolls inside it.
 */
const styles = createStyles({ page: { flex: 1, minHeight: 0 } });
