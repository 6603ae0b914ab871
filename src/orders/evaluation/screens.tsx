/*
 * The review screens: a page with one tab for orders awaiting a review and one for written
 * reviews, the written list alone, and a fixed notice.
 */
import { useNavigation, useRoute } from '../../app/hub';
import { BasePage, Notice } from '../../kit';
import { OrderPagination } from '../list/OrderPagination';
import { TabsPage } from '../list/TabsPage';
import { EvaluationsList } from './EvaluationsList';

export function EvaluationsListsScreen() {
  const { setParams } = useNavigation('EvaluationsLists');
  // The tab is kept in the route's parameters, not in component state. Anything but 1, a missing
  // value included, selects the first tab.
  const isWritten = useRoute('EvaluationsLists').params.activeTabIndex === 1;
  return (
    <TabsPage
      title="评价中心"
      tabs={['待评价', '已评价']}
      activeTab={Number(isWritten)}
      onTabChange={(activeTabIndex) => setParams({ activeTabIndex })}
    >
      {isWritten ? <EvaluationsList /> : <OrderPagination type="WAIT_COMMENT" />}
    </TabsPage>
  );
}

export const EvaluationsListScreen = () => (
  <BasePage title="已评价">
    <EvaluationsList />
  </BasePage>
);

/** The back end has no call for a single review. */
export const EvaluationDetailScreen = () => (
  <BasePage title="评价详情">
    <Notice picture="missing" text="暂无评价" />
  </BasePage>
);
