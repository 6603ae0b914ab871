/*
 * Two tabs, one for lines that can still be applied for and one for submitted requests, share this
 * screen and its search popup. The active tab is read from the route params, so a tab change
 * rewrites the route, and the list, placeholder and search rule follow from it. A valid search
 * closes the popup and opens the results with the same tab index.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Part, useNavigation, useRoute } from '../../app/hub';
import { Toast } from '../../kit';
import { TabsPage } from '../list/TabsPage';
import { AfterIngList, AfterWillList } from './lists';

export default function AfterSaleListScreen() {
  const { navigate, setParams } = useNavigation('AfterSaleList');
  const isRecords = useRoute('AfterSaleList').params.tabIndex === 1;
  const [showSearchPop, setShowSearchPop] = useState(false);
  const tabIndex = Number(isRecords);

  const handleSearchSubmit = (text: string) => {
    const keyword = text.trim();
    // The records tab accepts only 1 to 17 digits, so a blank box gets this toast too; on the
    // other tab a blank keyword does nothing.
    if (isRecords && !/^\d{1,17}$/.test(keyword)) return Toast.info('请输入正确格式的订单号');
    if (!keyword) return undefined;
    setShowSearchPop(false);
    return navigate('AfterSearchResult', { tabIndex, keyword, reloadBack: true });
  };
  return (
    <TabsPage
      title="退款/售后"
      tabs={['售后申请', '申请记录']}
      activeTab={tabIndex}
      onTabChange={(index) => setParams({ tabIndex: index })}
      onSearch={() => setShowSearchPop(true)}
    >
      {isRecords ? <AfterIngList /> : <AfterWillList />}
      <Part
        name="SearchPopIndex"
        visible={showSearchPop}
        placeholder={isRecords ? '订单编号' : '订单编号、商品名称'}
        // An empty box submits a space, so that the submit handler still runs.
        defaultWord=" "
        onClose={() => setShowSearchPop(false)}
        onSearchInputSubmit={handleSearchSubmit}
      >
        <View />
      </Part>
    </TabsPage>
  );
}
