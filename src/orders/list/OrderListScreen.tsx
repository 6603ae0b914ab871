/*
 * Shows the shopper's orders under tabs, with a search button that opens a popup. The active tab
 * lives in the route's `activeTabIndex`, not in component state. A tab press rewrites that param,
 * and the next render derives `type` from it for both the tab bar and the list.
 */
import { useState } from 'react';
import { ORDER_SEARCH_HISTORY_KEY, Part, useNavigation, useRoute } from '../../app/hub';
import { getActiveTabValueByKey, getTabIndexByValue, HEADER_TAB } from '../config/status';
import { OrderPagination } from './OrderPagination';
import { TabsPage } from './TabsPage';

const tabs = HEADER_TAB.map(({ name }) => name);

export default function OrderListScreen() {
  const { navigate, setParams } = useNavigation('OrderList');
  const type = getActiveTabValueByKey(useRoute('OrderList').params.activeTabIndex);
  const [showSearchPop, setShowSearchPop] = useState(false);
  return (
    <TabsPage
      title="我的订单"
      tabs={tabs}
      activeTab={getTabIndexByValue(type)}
      onTabChange={(activeTabIndex) => setParams({ activeTabIndex })}
      onSearch={() => setShowSearchPop(true)}
    >
      <OrderPagination type={type} />
      <Part
        name="SearchPopIndex"
        visible={showSearchPop}
        searchHistoryKey={ORDER_SEARCH_HISTORY_KEY}
        placeholder="订单编号、商品名称、商家名称"
        onClose={() => setShowSearchPop(false)}
        onSearchInputSubmit={(keyword) => {
          // The popup's state outlives the navigation while this screen stays mounted, so it is
          // closed here.
          setShowSearchPop(false);
          navigate('OrderSearchResult', { keyword, reloadBack: true });
        }}
      />
    </TabsPage>
  );
}
