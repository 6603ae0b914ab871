import type { InvoiceTitle, ShippingAddress } from '../../accounts/user-data/records';
import type { ActivityOrder, PreOrderAnswer, WantedLine } from './records';

export const NONE = -1;

export const isGift = ({ promotionTag }: WantedLine) => promotionTag === 'emitFreeGift';

export const groupedLines = ({ orderLineGroups }: ActivityOrder) =>
  (orderLineGroups ?? []).flatMap(({ orderLineList }) => orderLineList ?? []);

export const couponInUse = ({ couponInfo }: PreOrderAnswer) =>
  couponInfo?.availableList?.find(({ activity }) => activity?.checked);

/** A VAT title stays selected when the order doesn't support it, but isn't sent. */
export const invoiceFor = ({ supportVATInvoice }: PreOrderAnswer, title: Partial<InvoiceTitle>) =>
  !title.id || (title.invoiceKind === 3 && supportVATInvoice === 0) ? null : title;

export const addressText = ({ province, city, region, street, detail }: Partial<ShippingAddress>) =>
  [province, city, region, street, detail].filter(Boolean).join('');
