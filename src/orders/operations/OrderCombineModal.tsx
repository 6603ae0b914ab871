/*
 * Asks the shopper to confirm paying or cancelling all orders of a checkout at once. The caller
 * supplies a `RelatedOrders`: which case it is, the purchase with its orders, and the step to take
 * on agreement. Each order is listed with its shop, pictures, item count and price. The total
 * below is the purchase's own `paidFee`, not a sum over the listed orders.
 */
import { View } from 'react-native';
import { formatPrice } from '../../app/hub';
import { Image, Modal, ScrollView, Text, createStyles, theme } from '../../kit';
import { countOf } from '../config/rows';
import type { PurchaseOrder } from '../records';

export interface RelatedOrders {
  /**
   * Picks the entry in `texts`. CANCEL also adds a line that says how many orders are affected.
   */
  type: 'MERGE' | 'CANCEL';
  purchase: PurchaseOrder;
  /**
   * Its result is not awaited here, so a function that returns a promise must handle its own
   * failure.
   */
  onConfirm(): unknown;
}

/**
 * A new `type` needs an entry here. `no` labels the button that only closes, `yes` the one that
 * confirms.
 */
const texts = {
  MERGE: { heading: '以下订单为关联订单，需合并支付', no: '取消', yes: '合并支付' },
  CANCEL: { heading: '以下订单为关联订单，需要关联取消', no: '我再想想', yes: '确认取消' },
};

/** The orders of one checkout, which are paid or cancelled only together. */
export function OrderCombineModal(props: RelatedOrders & { visible: boolean; onClose(): void }) {
  const { type, purchase, onConfirm, visible, onClose } = props;
  const { heading, no, yes } = texts[type];
  // A purchase without `orders` gives an empty list and a count of 0, and the total is still
  // shown.
  const orders = purchase.orders ?? [];
  const confirm = () => {
    // Closing comes first, so the modal does not stay open while `onConfirm` works or opens
    // something else.
    onClose();
    onConfirm();
  };
  // The orders scroll vertically within a limited height, and each order's pictures scroll
  // sideways in a strip of their own. On Android, `nestedScrollEnabled` is what allows scrolling
  // inside another scrolling view.
  return (
    <Modal
      visible={visible}
      name={heading}
      onClose={onClose}
      style={styles.card}
      bodyStyle={styles.body}
      footer={[
        { text: no, onPress: onClose },
        { text: yes, onPress: confirm },
      ]}
    >
      <Text kind="heading" style={styles.centred}>
        {heading}
      </Text>
      {type === 'CANCEL' && (
        <Text kind="note" style={styles.centred}>
          确认取消 {orders.length} 个订单吗
        </Text>
      )}
      <ScrollView nestedScrollEnabled style={styles.list}>
        {orders.map(({ orderId, shop, paidFee, orderLines }) => (
          <View key={orderId}>
            <View style={[styles.row, styles.shop]}>
              <Text numberOfLines={1} style={styles.fill}>
                {shop?.shopName}
              </Text>
              <Text kind="note">订单号: {orderId}</Text>
            </View>
            <ScrollView
              horizontal
              showsHorizontalScrollIndicator={false}
              contentContainerStyle={styles.strip}
            >
              {orderLines?.map(({ orderLineId, skuInfo }) => (
                <Image
                  key={orderLineId}
                  source={{ uri: skuInfo?.skuImage }}
                  name={skuInfo?.skuName}
                  resizeMode="cover"
                  style={styles.picture}
                />
              ))}
            </ScrollView>
            <View style={styles.row}>
              <Text kind="note">共{countOf(orderLines)}件商品</Text>
              <Text>￥{formatPrice(paidFee)}</Text>
            </View>
          </View>
        ))}
      </ScrollView>
      <View style={[styles.row, styles.total]}>
        <Text>实付金额</Text>
        <Text kind="price">￥{formatPrice(purchase.paidFee)}</Text>
      </View>
    </Modal>
  );
}

/**
 * `shop` and `total` are laid over `row`, and the later style wins: `total` raises the height from
 * 36 to 48.
 */
const styles = createStyles({
  card: { width: 351 },
  body: { paddingHorizontal: 0, paddingBottom: 0 },
  centred: { marginBottom: theme.space_xs, textAlign: 'center' },
  list: { maxHeight: 402, marginTop: theme.space_sm },
  row: {
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: theme.space_sm,
    paddingHorizontal: theme.space_md,
  },
  shop: { backgroundColor: theme.fill_grey },
  fill: { flex: 1 },
  strip: { gap: theme.space_sm, paddingHorizontal: theme.space_md, paddingTop: theme.space_md },
  picture: { width: 56, height: 56, borderRadius: theme.radius_sm },
  total: { height: 48, borderTopWidth: 1, borderColor: theme.color_border },
});
