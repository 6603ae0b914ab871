/*
 * Sends goods and letters, reports where they are and derives an order's status from its lines.
 * Each shipment is a consignment that can be tracked; a parcel of goods is the same object with
 * order data added, kept in a second list. Both ship and receive change the lines first and then
 * call updateStatusFromLines, which reads them. The courier's reports aren't stored but worked out
 * from sentAt and receivedAt on each request.
 */
import type { ExpressTrack } from '../../src/orders/records';
import { Refusal } from '../core/answer';
import { state } from '../core/state';
import { DAY_MS, HOUR_MS } from '../core/time';
import { findOrder, STATUS, type Order, type OrderLine } from './book';

const CONFIRM_PERIOD_MS = 10 * DAY_MS;
export const POSTPONE_DAYS = 3;

export const couriers: Readonly<Record<string, { name: string; colour: string }>> = {
  qingniao: { name: '青鸟速运', colour: '#2b2b2b' },
  sifang: { name: '四方快递', colour: '#2a63a8' },
  bailu: { name: '白鹭速递', colour: '#5b3a8c' },
  zhuma: { name: '竹马快递', colour: '#b25e00' },
  lanzhou: { name: '兰舟快递', colour: '#8a6d00' },
  yideng: { name: '驿灯专递', colour: '#1d4f91' },
  shuangyan: { name: '双雁包裹', colour: '#1e6e3e' },
  xiaotuo: { name: '小驼物流', colour: '#3b3f8c' },
  liushao: { name: '柳梢宅配', colour: '#2e7d5b' },
};

/** A courier shipment to or from a user: goods, a return or an invoice. */
export interface Consignment {
  userId: number;
  corpCode: string;
  trackingNum: string;
  from: string;
  to: string;
  /**
   * May lie in the future, as for a letter that is picked up tomorrow. Until then trackOf doesn't
   * find it.
   */
  sentAt: number;
  receivedAt?: number;
}
export interface Parcel extends Consignment {
  id: number;
  orderId: number;
  /**
   * The order's own line objects, not copies: receive sets their status and then reads it through
   * the order.
   */
  lines: OrderLine[];
  /** The quantity shipped of each line; less than ordered if some units were refunded first. */
  quantities: number[];
  isPostponed: boolean;
}

export const WAREHOUSE_CITY = '苏州市';

const consignments = () => state('consignments', (): Consignment[] => []);
const parcels = () => state('parcels', (): Parcel[] => []);

/** Generates a tracking number if none is given. */
export function consign(sent: Omit<Consignment, 'trackingNum'> & { trackingNum?: string }): Consignment {
  // A given trackingNum replaces the generated one, as sent is spread last. Generated numbers are
  // 37 apart: 773102600001, then 773102600038.
  const consignment = { trackingNum: String(7731_0260_0001 + consignments().length * 37), ...sent };
  consignments().push(consignment);
  return consignment;
}

/** Couriers report in Beijing time. */
const timeText = (at: number) => new Date(at).toLocaleString('sv', { timeZone: 'Asia/Shanghai' });

/** What the courier has reported so far, the latest first. It knows nothing of a parcel before picking it up. */
export function trackOf(userId: number, corpCode?: string, trackingNum?: string): ExpressTrack[] {
  const found = consignments().findLast(
    (one) => one.userId === userId && one.corpCode === corpCode && one.trackingNum === trackingNum,
  );
  if (!found || found.sentAt > Date.now()) throw new Refusal(404, '运单不存在');
  const { from, to, sentAt, receivedAt } = found;
  const steps: [number, string][] = [
    [sentAt, `【${from}】${couriers[found.corpCode]!.name}已揽收`],
    [sentAt + 5.2 * HOUR_MS, `【${from}】快件已离开转运中心，发往${to}`],
    [sentAt + 21.7 * HOUR_MS, `【${to}】快件已到达转运中心`],
    [sentAt + 40.4 * HOUR_MS, `【${to}】快递员正在派件，请保持电话畅通`],
  ];
  // Reports stop at receipt. A parcel received after 20 hours shows the pick-up and the departure
  // at 5.2 hours, then the receipt, but not the arrival planned for 21.7 hours.
  const past = steps.filter(([at]) => at <= (receivedAt ?? Date.now()));
  if (receivedAt) past.push([receivedAt, `【${to}】快件已签收`]);
  return past.map(([at, context]) => ({ context, formatTime: timeText(at) })).toReversed();
}

export const parcelsOf = (order: Order) => parcels().filter(({ orderId }) => orderId === order.id);

/**
 * Another user's parcel gives the same 404 as an unknown id.
 */
export function needParcel(userId: number, id: unknown) {
  const parcel = parcels().find((one) => one.id === Number(id) && one.userId === userId);
  if (!parcel) throw new Refusal(404, '包裹不存在');
  return parcel;
}

/** Derives a paid order's status from its lines, ignoring the refunded ones. */
export function updateStatusFromLines(order: Order, at = Date.now()) {
  // Statuses from closed upwards belong to lines that have dropped out. If no line is left, first
  // falls back to refunded, and every is true for the empty list, so the order becomes refunded.
  const statuses = order.lines.map(({ status }) => status).filter((status) => status < STATUS.closed);
  const [first = STATUS.refunded] = statuses;
  // Lines that agree pass their status on. Otherwise paid and shipped give partlyShipped, while
  // shipped and done give partlyDone.
  if (statuses.every((status) => status === first)) order.status = first;
  else order.status = statuses.includes(STATUS.paid) ? STATUS.partlyShipped : STATUS.partlyDone;
  if (order.status === STATUS.done) order.doneAt = at;
  if (order.status === STATUS.refunded) order.closedAt = at;
}

export function ship(
  order: Order,
  lines: OrderLine[],
  at = Date.now(),
  quantities = lines.map(({ quantity }) => quantity),
): Parcel {
  // Takes turns among the first three couriers, by the number of parcels so far.
  const corpCode = Object.keys(couriers)[parcels().length % 3]!;
  const to = order.address?.city ?? '';
  // Object.assign extends the consignment already in the list, so when receive sets receivedAt,
  // trackOf sees it too.
  const parcel = Object.assign(
    consign({ userId: order.userId, corpCode, from: WAREHOUSE_CITY, to, sentAt: at }),
    {
      id: 55_000_001 + parcels().length,
      orderId: order.id,
      lines,
      quantities,
      isPostponed: false,
    },
  );
  parcels().push(parcel);
  for (const line of lines) line.status = STATUS.shipped;
  updateStatusFromLines(order, at);
  return parcel;
}

export function receive(parcel: Parcel, at = Date.now()) {
  if (parcel.receivedAt) throw new Refusal(400, '该包裹已确认收货');
  parcel.receivedAt = at;
  for (const line of parcel.lines) line.status = STATUS.done;
  updateStatusFromLines(findOrder(parcel.orderId)!, at);
}

export const canPostpone = ({ receivedAt, isPostponed }: Parcel) => !receivedAt && !isPostponed;

/** Marks parcels as received when the buyer hasn't confirmed them in time. */
export function receiveOverdue() {
  for (const parcel of parcels()) {
    // A parcel sent on day 0 is due on day 10, or on day 13 if postponed.
    const deadline = parcel.sentAt + CONFIRM_PERIOD_MS + (parcel.isPostponed ? POSTPONE_DAYS * DAY_MS : 0);
    // Passes the deadline as the time of receipt, so doneAt doesn't depend on when this runs.
    // Received parcels are skipped, since receive would throw and stop the loop.
    if (!parcel.receivedAt && deadline <= Date.now()) receive(parcel, deadline);
  }
}
