import { useState } from 'react';
import { View } from 'react-native';
import { Part } from '../../app/hub';
import { createStyles, usePagedList } from '../../kit';
import nothingFound from '../images/nothing-found.png';
import type { DesignProps } from '../page/contract';
import { searchShop } from '../services';
import { ItemListSortBar, sortCodes, type SortCode } from './ItemListSortBar';

/** `design/item-list`: all goods of a shop. */
export default function ShopItemList({ shopId = 1, gotoPage }: DesignProps) {
  const [sort, setSort] = useState<SortCode>(sortCodes.usual);
  const [isTwoCol, setTwoCol] = useState(false);
  const list = usePagedList(searchShop, { shopId, sort, showInStock: true });
  return (
    <View style={styles.page}>
      <ItemListSortBar
        sort={sort}
        isTwoCol={isTwoCol}
        onSort={setSort}
        onColumns={() => setTwoCol(!isTwoCol)}
      />
      <Part
        name="ItemList"
        list={list}
        isTwoCol={isTwoCol}
        emptyImgUri={nothingFound}
        emptyText="暂无商品"
        isDesignPart
        gotoPage={gotoPage}
        style={styles.list}
      />
    </View>
  );
}

const styles = createStyles({ page: { flex: 1, minHeight: 0 }, list: { paddingTop: 8 } });
