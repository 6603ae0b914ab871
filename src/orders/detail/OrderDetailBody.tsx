/*
 * Draws the goods card of the order's detail page: the shop header with its chat button, then the
 * order's lines. `OrderLines` lays out the lines and calls back for the area below each ordinary
 * line, which `SkuOperateInfo` fills with the line's buttons and the result of a refused refund. A
 * press travels up through `onOperate` together with its line, so the page decides what happens.
 * Gifts never get this area.
 */
import { View } from 'react-native';
import { linkTo, openChat, useEffectState, useShop } from '../../app/hub';
import { IconButton, Pressable, Svg, Text, createStyles, theme, useDialogs } from '../../kit';
import { OrderLines } from '../cards/OrderItem';
import { OrderBox, OrderShop } from '../cards/OrderItemMuster';
import { tidySkuOperates, type LineOperate } from '../config/operates';
import { OperateButtons } from '../operations/OperateButtons';
import { buttonWrites } from '../operations/steps';
import type { OrderLine, OrderRecord } from '../records';

interface OrderDetailBodyProps {
  record: OrderRecord;
  /**
   * Gets the line as well as the button, since the button's value alone doesn't tell which line
   * was pressed.
   */
  onOperate(line: OrderLine, operate: LineOperate): void;
}

/** The shop, a customer-service button, and the lines with their buttons. */
export function OrderDetailBody({ record, onOperate }: OrderDetailBodyProps) {
  const baseUser = useShop(({ user }) => user.baseUser);
  return (
    <OrderBox>
      <OrderShop shopName={record.order.shopName} bizCode={record.order.bizCode}>
        <IconButton
          icon="kefu"
          name="联系客服"
          onPress={() => void openChat(baseUser)}
          style={styles.service}
        />
      </OrderShop>
      <OrderLines
        record={record}
        showsCancelled
        linkOf={({ skuInfo }) =>
          skuInfo ? linkTo('Item', { itemId: skuInfo.itemId, reloadBack: true }) : undefined
        }
        renderSkuOperateInfo={(line) => (
          <SkuOperateInfo line={line} onPress={(operate) => onOperate(line, operate)} />
        )}
      />
    </OrderBox>
  );
}

/**
 * Renders nothing for a line that has neither buttons nor a refusal reason, so no empty gap
 * remains below it.
 */
function SkuOperateInfo({ line, onPress }: { line: OrderLine; onPress(operate: LineOperate): void }) {
  // Keeps the buyer's operations that have a row in the table. No tab filter is applied, so the
  // refund buttons that lists leave out do appear here.
  const operations = tidySkuOperates(line.operations);
  const reason = line.refundRejectReason;
  // Asks for the state under this line's own id and passes it to the buttons as `isBusy`.
  const isWriting = useEffectState(buttonWrites, line.orderLineId).loading;
  const { alert } = useDialogs();
  // Has to stay below the hooks, because React needs the same hooks to run on each render. A
  // reason without buttons is still shown.
  if (!operations.length && !reason) return null;
  return (
    <View style={styles.operations}>
      {reason ? (
        <Pressable
          role="button"
          name="查看申请结果"
          onPress={() => alert('退款申请结果', reason)}
          style={styles.result}
        >
          <Svg type="introInfo" size={14} color={theme.color_warning} />
          <Text style={styles.resultText}>查看申请结果</Text>
        </Pressable>
      ) : null}
      <OperateButtons operations={operations} isBusy={isWriting} onPress={onPress} style={styles.buttons} />
    </View>
  );
}

/**
 * With `flex: 1` the buttons take the width that the result link leaves over.
 */
const styles = createStyles({
  service: { alignItems: 'flex-end' },
  operations: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: theme.space_md,
    marginHorizontal: theme.space_md,
    marginBottom: theme.space_md,
  },
  // A wrapping row that is exactly as wide as its content breaks on some phones.
  buttons: { flex: 1 },
  result: { flexDirection: 'row', alignItems: 'center', gap: theme.space_xs },
  resultText: { fontSize: theme.font_size_caption, color: theme.color_warning },
});
