import { View } from 'react-native';
import { Part } from '../../app/hub';
import { createStyles, theme } from '../../kit';

const places = {
  OrderList: { recommendSource: '订单列表', category: '我的订单' },
  OrderDetail: { recommendSource: '订单详情', category: '订单详情' },
};

/** Recommendations below the orders, for shoppers who have them turned on. `position` is the list's tab. */
export function Recommended({ place, position }: { place: keyof typeof places; position?: string }) {
  const { recommendSource, category } = places[place];
  return (
    <View style={styles.end}>
      <Part
        name="RecommendedForYou"
        place="orderListAndDetail"
        source={recommendSource}
        event={{
          eventId: place,
          category,
          action: '点击商品推荐',
          labels: position ? { position } : undefined,
        }}
        reloadBack
        hiddenAuthor
      />
    </View>
  );
}

// Keeps a gap below the last card when there are no recommendations.
const styles = createStyles({ end: { minHeight: theme.space_md } });
