/*
 * Shows search results by passing the keyword to one list, as an order id for tab 1 and otherwise
 * as a keyword.
 */
import { useRoute } from '../../app/hub';
import { BasePage } from '../../kit';
import { AfterIngList, AfterWillList } from './lists';

export default function AfterSearchResultScreen() {
  const { tabIndex, keyword } = useRoute('AfterSearchResult').params;
  return (
    <BasePage title="订单搜索结果">
      {tabIndex === 1 ? <AfterIngList tradeOrderId={keyword} /> : <AfterWillList keyword={keyword} />}
    </BasePage>
  );
}
