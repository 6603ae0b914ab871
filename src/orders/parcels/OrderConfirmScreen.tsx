/*
 * Lists an order's parcels, each with a button for the one operation that the route's `isConfirm`
 * selects: confirming receipt or extending the deadline. A press asks first, dispatches for that
 * parcel alone and then reloads the list. When a confirmation answers that the order's lines are
 * all confirmed, the success page takes this screen's place.
 */
import { View } from 'react-native';
import {
  Pending,
  useDispatch,
  useEffectState,
  useNavigation,
  useReload,
  useRoute,
  useShop,
} from '../../app/hub';
import { lastOf } from '../../base/arrays';
import { BasePage, Notice, PageScroll, Text, createStyles, theme, useDialogs } from '../../kit';
import { OrderBox } from '../cards/OrderItemMuster';
import { isForBuyer, type Operate } from '../config/operates';
import { getOrderStatusText, STATUS } from '../config/status';
import orderEmpty from '../images/order-empty.png';
import { afterwards, ask } from '../operations/confirm';
import { OperateButtons } from '../operations/OperateButtons';
import type { OrderShipment } from '../records';
import { ParcelItem } from './ParcelItem';

/**
 * This object and the next must stay module constants: the button's handler is chosen by identity
 * with `operate === confirm`, and a copy would lead to postponing. Their `value` is also what
 * `allows` looks for in a parcel's operations.
 */
const confirm = { name: '确认收货', value: 'confirm', highLight: true };
const postpone = { name: '延长收货', value: 'buyerPostponeConfirmDeadline', highLight: true };

/** The last entry for an operation counts. */
const allows = ({ status, packageOperations }: OrderShipment, value: string) =>
  status !== STATUS.done &&
  isForBuyer(lastOf((packageOperations ?? []).filter(({ text }) => text === value))?.operator);

/** Confirms receipt of an order, or extends its deadline, one parcel at a time. */
export default function OrderConfirmScreen() {
  const { orderId, isConfirm } = useRoute('OrderConfirm').params;
  const parcels = useShop(({ order }) => order.orderShipments[orderId]);
  const reload = useReload();
  // Chosen once for the whole screen, so the title and the parcels' buttons agree.
  const operate = isConfirm ? confirm : postpone;
  return (
    <BasePage title={operate.name} handleRefresh={reload}>
      <Pending effect="order/getOrderShipment" id={orderId} kept>
        {parcels?.length ? (
          <PageScroll contentStyle={styles.list}>
            {parcels.map((_, at) => (
              <ParcelToConfirm
                key={parcels[at]!.shipmentInfoId}
                parcels={parcels}
                at={at}
                operate={operate}
              />
            ))}
          </PageScroll>
        ) : (
          parcels && <Notice picture={orderEmpty} text="暂无物流信息" />
        )}
      </Pending>
    </BasePage>
  );
}

interface ParcelToConfirmProps {
  /**
   * The whole list and not just one parcel, because the success page needs the line ids of all of
   * them.
   */
  parcels: readonly OrderShipment[];
  /**
   * Index into `parcels`, counted from 0; the heading shows it from 1.
   */
  at: number;
  operate: Operate;
}

function ParcelToConfirm({ parcels, at, operate }: ParcelToConfirmProps) {
  const dispatch = useDispatch();
  const { replace } = useNavigation();
  const reload = useReload();
  const dialogs = useDialogs();
  // `at` comes from mapping over this same list, so the parcel exists.
  const parcel = parcels[at]!;
  const { shipmentInfoId, status, items, postponeConfirmPeriod } = parcel;
  // Watched by shipment id, so a running request makes only its own parcel's buttons busy. The two
  // states are combined, so neither operation can be pressed while the other runs.
  const isConfirming = useEffectState('order/getOrderConfirm', shipmentInfoId).loading;
  const isPostponing = useEffectState('order/putPostponeTrade', shipmentInfoId).loading;
  const { text, style } = getOrderStatusText(status);

  // Nothing is dispatched until the question is answered. The follow-up gets the server's answer,
  // which decides between staying here and moving on.
  const handleConfirm = () =>
    ask(dialogs, { question: '确定确认收货吗' }, () =>
      afterwards(dispatch({ type: 'order/getOrderConfirm', param: { shipmentInfoId } }), (answer) => {
        // Reloads also when other parcels are still to be confirmed, so that this one's status is
        // brought up to date. It isn't awaited, so the step to the success page doesn't wait for
        // it.
        void reload();
        // A missing answer or any value but 1 keeps the buyer on this screen.
        if (answer?.hasOrderLineAllConfirmed !== 1) return;
        const lineIds = parcels.flatMap((one) => (one.items ?? []).map((item) => item.orderLineId));
        // Replaces this screen, so that going back doesn't return to a finished order's parcels.
        replace('TradeSuccess', { orderLineIds: lineIds.join(','), reloadBack: true });
      }),
    );
  // A period of 3 adds "，延长天数为3" to the question. A missing period or 0 leaves the number of days
  // out.
  const days = postponeConfirmPeriod ? `，延长天数为${postponeConfirmPeriod}` : '';
  // Unlike confirming, it only reloads and never leaves the screen.
  const handlePostpone = () =>
    ask(dialogs, { question: `您可以延长该订单收货时间${days}！您确定要延长收货么？` }, () =>
      afterwards(dispatch({ type: 'order/putPostponeTrade', param: { shipmentInfoId } }), reload),
    );
  return (
    <OrderBox style={styles.parcel}>
      <View style={styles.head}>
        <Text role="heading" kind="section">
          包裹{at + 1}
        </Text>
        <Text style={style}>{text}</Text>
      </View>
      {items?.map((item) => (
        <ParcelItem key={item.orderLineId} {...item} />
      ))}
      <OperateButtons
        operations={allows(parcel, operate.value) ? [operate] : []}
        isBusy={isConfirming || isPostponing}
        onPress={operate === confirm ? handleConfirm : handlePostpone}
        style={styles.buttons}
      />
    </OrderBox>
  );
}

const styles = createStyles({
  list: { paddingBottom: theme.space_md },
  parcel: { padding: theme.space_md, gap: theme.space_md },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  buttons: { paddingTop: theme.space_md, borderTopWidth: 1, borderColor: theme.color_border },
});
