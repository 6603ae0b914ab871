/*
 * Lists a publisher's goods with its own sort bar, whose codes are sent to the endpoint unchanged.
 * The chosen code is part of the list's query, while the two-column switch affects only the
 * display.
 */
import { useState } from 'react';
import { useRoute } from '../../app/hub';
import { BasePage, usePagedList } from '../../kit';
import { ColumnCell, SortBar, SortCell, TwoWayCell } from '../filter/SortBar';
import ItemList from '../list/ItemList';
import { shopSearch } from '../services';
import { ShopHeader } from './ShopHeader';

/** Four fields: price, unused, sales, the shop's default order. 1 is ascending, 2 descending, 0 off. */
const codes = { default: '0_0_0_2', sale: '0_0_2_0', priceUp: '1_0_0_0', priceDown: '2_0_0_0' };

/** A publisher's goods, without its designed page. */
export default function ShopSearchScreen() {
  const { shopId } = useRoute('ShopSearch').params;
  // Empty until a cell is pressed. It equals none of the codes, so no cell is active at first, not
  // even the default one.
  const [sort, setSort] = useState('');
  const [twoCol, setTwoCol] = useState(true);
  const list = usePagedList(shopSearch, { publisherId: shopId, sort });
  // The page's refresh only retries a failed load; otherwise it does nothing.
  return (
    <BasePage heading="出版社商品" header={<ShopHeader />} handleRefresh={() => list.failed && list.retry()}>
      <ShopFilter sort={sort} onSort={setSort} twoCol={twoCol} toggleRow={() => setTwoCol(!twoCol)} />
      <ItemList list={list} isTwoCol={twoCol} emptyImgUri="nothingFound" emptyText="暂无商品" />
    </BasePage>
  );
}

interface ShopFilterProps {
  sort: string;
  twoCol: boolean;
  onSort(code: string): void;
  toggleRow(): void;
}

/**
 * Each code sets a single field, so choosing one order drops the former: after '0_0_2_0' for
 * sales, the price cell sends '1_0_0_0' or '2_0_0_0'. Pressing a cell whose code is already set
 * changes nothing.
 */
const ShopFilter = ({ sort, twoCol, onSort, toggleRow }: ShopFilterProps) => (
  <SortBar>
    <SortCell label="默认排序" active={sort === codes.default} onPress={() => onSort(codes.default)} />
    <SortCell label="销量" active={sort === codes.sale} onPress={() => onSort(codes.sale)} />
    <TwoWayCell
      label="价格"
      codes={[codes.priceUp, codes.priceDown]}
      arrows={['priceTop', 'priceDown']}
      sort={sort}
      onSort={onSort}
    />
    <ColumnCell isTwoCol={twoCol} icon={twoCol ? 'twoCol' : 'oneRow'} onPress={toggleRow} />
  </SortBar>
);
