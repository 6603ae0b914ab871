/*
 * Tells the buyer that the trade is complete and offers two ways on: back to the index or to the
 * comment page. The route's params, with the order line ids collected by the confirm screen, go on
 * to the comment page unchanged, so both routes have to accept the same ones.
 */
import { View } from 'react-native';
import { backToIndex, useNavigation, useRoute } from '../../app/hub';
import { BasePage, Button, Svg, Text, createStyles, theme } from '../../kit';
import { OrderBox } from '../cards/OrderItemMuster';

/** Shown after the last parcel of an order is received. */
export default function TradeSuccessScreen() {
  // This `dispatch` belongs to the navigation and isn't the one from `useDispatch`. `replace`
  // takes this page out of the history, so going back from the comment page doesn't show it again.
  const { dispatch, replace } = useNavigation();
  const { params } = useRoute('TradeSuccess');
  return (
    <BasePage title="" heading="交易成功">
      <OrderBox>
        <View style={styles.band}>
          <Svg type="zhifuchenggong" size={28} color={theme.white} />
          <Text style={styles.success}>交易成功</Text>
        </View>
        <Text style={styles.invitation}>去评价一下本次的购物体验吧～</Text>
        <View style={styles.buttons}>
          <Button type="ghost" onClick={() => backToIndex(dispatch)} style={styles.button}>
            返回首页
          </Button>
          <Button type="primary" onClick={() => replace('Comment', params)} style={styles.button}>
            立即评价
          </Button>
        </View>
      </OrderBox>
    </BasePage>
  );
}

const styles = createStyles({
  band: {
    height: 96,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: theme.space_sm,
    backgroundColor: theme.brand_primary,
  },
  success: { fontSize: 20, fontWeight: '600', color: theme.white },
  invitation: { marginTop: theme.space_xl, color: theme.color_text_secondary, textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: theme.space_md, padding: theme.space_xl },
  button: { flex: 1 },
});
