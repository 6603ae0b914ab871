/*
 * Shows the orders for the route's `keyword` with the same list as the tabs use.
 */
import { useRoute } from '../../app/hub';
import { BasePage } from '../../kit';
import { OrderPagination } from './OrderPagination';

export default function OrderSearchResultScreen() {
  const { keyword } = useRoute('OrderSearchResult').params;
  return (
    <BasePage title="订单搜索结果">
      <OrderPagination keyword={keyword} />
    </BasePage>
  );
}
