/*
 * Draws the lines of an order, with gifts and ordinary goods taking different paths. `OrderLines`
 * walks the record, gives a gift to the shared `PresentCard` part and any other line to
 * `OrderItem`, followed by whatever the caller renders below it. `OrderItem` works out its texts
 * once and uses them both for the visible row and for the row's accessible name.
 */
import { Fragment, type ReactNode } from 'react';
import { View } from 'react-native';
import { MainPart, formatYuan, getItemTagType, isEBook } from '../../app/hub';
import { MarkerText, Text, createStyles, markerLabel, theme } from '../../kit';
import type { Link } from '../../kit';
import { skuAttributesFormat, skuAttributesMap } from '../config/attributes';
import { getOrderStatusText, type StatusText } from '../config/status';
import type { OrderLine, OrderRecord, SkuInfo } from '../records';
import { GoodsRow } from './OrderItemMuster';

interface OrderItemProps extends Pick<OrderLine, 'partialOrderLineReverse' | 'reverseDetails'> {
  skuInfo?: Omit<SkuInfo, 'itemId'> | null;
  quantity?: number;
  displayFee?: number;
  /** Set if the line's status differs from the order's. */
  statusText?: StatusText;
  link?: Link;
  onPress?(): void;
}

/** One line of an order. */
export function OrderItem(props: OrderItemProps) {
  const { skuInfo, displayFee, statusText, link, onPress } = props;
  // A missing quantity shows as x0.
  const quantity = props.quantity ?? 0;
  // `||` makes an empty SKU name fall back to the item's name as well.
  const name = skuInfo?.skuName || skuInfo?.itemName;
  const sku = skuAttributesFormat(skuInfo?.skuAttr);
  const tag = getItemTagType(skuInfo?.extra);
  // Adds up the units over the reversals of this line; one without a quantity counts as 0.
  // Quantities of 2, none and 1 give 3.
  const count = (props.reverseDetails ?? []).reduce(
    (sum, { reverseQuantity = 0 }) => sum + reverseQuantity,
    0,
  );
  // Stays empty unless the line is flagged, even if there are reversals; an empty text is left out
  // of both the name and the row.
  const cancelled = props.partialOrderLineReverse ? `已被卖家取消${count}件` : '';
  // Follows the order in which the row shows its texts. A tag's label takes the place of the
  // quantity, just as the marker does on screen, and empty parts are filtered out before joining.
  const said = [
    name,
    sku,
    formatYuan(displayFee),
    markerLabel(tag) || `x${quantity}`,
    statusText?.text,
    cancelled,
  ];
  return (
    <GoodsRow
      image={skuInfo?.skuImage}
      name={said.filter(Boolean).join('，')}
      namedByContent
      link={link}
      onPress={onPress}
    >
      <View style={styles.names}>
        <Text numberOfLines={2}>{name}</Text>
        {sku ? <Text kind="note">{sku}</Text> : null}
      </View>
      <View>
        <View style={styles.price}>
          <Text style={styles.amount}>{formatYuan(displayFee)}</Text>
          {tag ? <MarkerText type={tag} /> : <Text kind="note">x{quantity}</Text>}
        </View>
        {statusText?.text ? <Text style={[styles.remark, statusText.style]}>{statusText.text}</Text> : null}
        {cancelled ? <Text style={styles.remark}>{cancelled}</Text> : null}
      </View>
    </GoodsRow>
  );
}

interface OrderLinesProps {
  record: OrderRecord;
  /**
   * Without a link the row of an ordinary line can't be pressed, and a gift's press runs `onPress`
   * alone.
   */
  linkOf(line: OrderLine): Link | undefined;
  onPress?(): void;
  /** Shows how many units of a line the seller has cancelled. */
  showsCancelled?: boolean;
  /** Renders the content below each non-gift line. */
  renderSkuOperateInfo(line: OrderLine): ReactNode;
}

export function OrderLines({
  record,
  linkOf,
  onPress,
  showsCancelled,
  renderSkuOperateInfo,
}: OrderLinesProps) {
  const { status, bizCode } = record.order;
  const lines = record.orderLines ?? [];
  // Compared by identity below, so the first gift gets no top border and later ones do. The bottom
  // margin goes to a gift that isn't followed by another gift.
  const firstGift = lines.find(({ isGift }) => isGift === 1);
  return lines.map((line, at) => {
    const { orderLineId, skuInfo } = line;
    const link = linkOf(line);
    // A gift returns early: it shows no status, no cancelled units and no content from
    // `renderSkuOperateInfo`.
    if (line.isGift === 1)
      return (
        <MainPart
          key={orderLineId}
          name="PresentCard"
          skuImageUrl={skuInfo?.skuImage ?? ''}
          title={skuInfo?.skuName ?? ''}
          quantity={line.quantity}
          skuAttributes={skuAttributesMap(skuInfo?.skuAttr)}
          price={{ summaryDiscountPrice: line.displayFee }}
          isEBook={isEBook(skuInfo?.extra)}
          hasTopBorder={line !== firstGift}
          onPress={() => {
            // The card takes a single press handler, so the caller's callback and the link are run
            // here, in this order.
            onPress?.();
            link?.open();
          }}
          containerStyle={[styles.gift, lines[at + 1]?.isGift !== 1 && styles.lastGift]}
        />
      );
    // The status appears only where it adds something: in an order at 302, a line at 300 reads
    // 待确认收货 and a line at 302 shows nothing.
    const statusText = line.status === status ? undefined : getOrderStatusText(line.status, bizCode);
    // The spread supplies the SKU, quantity, fee and reversals. `partialOrderLineReverse` must
    // come after it, so that leaving out `showsCancelled` turns the line's own flag off.
    return (
      <Fragment key={orderLineId}>
        {at > 0 && <View style={styles.hairline} />}
        <OrderItem
          {...line}
          partialOrderLineReverse={showsCancelled && line.partialOrderLineReverse}
          statusText={statusText}
          link={link}
          onPress={onPress}
        />
        {renderSkuOperateInfo(line)}
      </Fragment>
    );
  });
}

const styles = createStyles({
  names: { gap: 2 },
  price: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  amount: { fontWeight: '500' },
  remark: {
    marginTop: theme.space_xs,
    fontSize: theme.font_size_caption,
    color: theme.color_warning,
    textAlign: 'right',
  },
  hairline: { height: 1, marginLeft: 120, marginBottom: theme.space_md, backgroundColor: theme.color_border },
  gift: { marginHorizontal: theme.space_md },
  lastGift: { marginBottom: theme.space_md },
});
