import { Part, trackEvent, useShop } from '../../app/hub';
import { WhiteSpace, createStyles } from '../../kit';

const places = {
  OrderList: { recommendSource: '订单列表', category: '我的订单' },
  OrderDetail: { recommendSource: '订单详情', category: '订单详情' },
};

/** Below the orders, for shoppers who want recommendations. `position` is the list's tab. */
export function Recommended({ place, position }: { place: keyof typeof places; position?: string }) {
  const isWanted = useShop(({ user }) => user.recommendedSettings);
  const { recommendSource, category } = places[place];
  if (!isWanted) return <WhiteSpace />;
  return (
    <Part
      name="RecommendWrap"
      type="targetType"
      hiddenAuthor
      params={{
        id: 'orderListAndDetail',
        itemSize: 40,
        reloadBack: true,
        recommendReportItem: { recommendSource },
      }}
      header={<Part name="RecommendHeader" titleText="为您推荐" hasMore={false} style={styles.header} />}
      clickCallback={({ itemId }) =>
        trackEvent({
          eventId: place,
          category,
          action: '点击商品推荐',
          labels: { source: category, itemID: String(itemId), ...(position && { position }) },
        })
      }
    />
  );
}

const styles = createStyles({
  header: { height: 47, marginTop: 4, paddingHorizontal: 16, backgroundColor: 'transparent' },
});
