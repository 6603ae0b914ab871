/*
 * Stores each owner's shipping addresses and invoice titles, and lets the owner list, add, update
 * and delete them. A write first finds the owner's list, which requires an owner, then checks the
 * body, and then goes to `save`. Both kinds of record share `save` and `remove`, so the rules for
 * ids and the default are the same. What differs is the checking and preparation in `addressIn`
 * and `titleIn`.
 */
import type { InvoiceTitle, ShippingAddress } from '../../src/accounts/user-data/records';
import { Refusal } from '../core/answer';
import type { Call } from '../core/call';
import { removeRow } from '../core/lists';
import { needTexts } from '../core/body';
import { defineRoutes } from '../core/router';
import { seededList } from '../stand-in/shoppers';

/**
 * Exactly one seeded record is the default. `save` enforces its rule on writes and doesn't check
 * the seed.
 */
export const addressesOf = seededList('addresses', (): ShippingAddress[] => [
  {
    id: 1,
    receiveUserName: '林知夏',
    mobile: '13800138000',
    provinceId: 110000,
    province: '北京',
    cityId: 110100,
    city: '北京市',
    regionId: 110105,
    region: '朝阳区',
    streetId: 110105011,
    street: '酒仙桥街道',
    detail: '将台路2号院5号楼1202室',
    postcode: '100016',
    isDefault: true,
  },
  {
    id: 2,
    receiveUserName: '林树声',
    mobile: '13900139000',
    provinceId: 330000,
    province: '浙江',
    cityId: 330100,
    city: '杭州市',
    regionId: 330106,
    region: '西湖区',
    streetId: 330106002,
    street: '北山街道',
    detail: '北山街78号',
    postcode: '310007',
    isDefault: false,
  },
]);

const invoiceTitlesOf = seededList('invoice titles', (): InvoiceTitle[] => [
  { id: 1, invoiceKind: 2, invoiceType: 1, title: '林知夏', isDefault: true },
  {
    id: 2,
    invoiceKind: 2,
    invoiceType: 2,
    title: '知夏文化工作室',
    company: '知夏文化工作室',
    taxpayerCode: '91110105MA01A2B3C4',
    isDefault: false,
  },
]);

interface StoredRow {
  id: number;
  isDefault?: boolean;
}

/** Adds a record or updates the one with its id. At most one is the default, and a user's only record always is. */
function save<Row extends StoredRow>(rows: Row[], record: Partial<Row>, isNew: boolean) {
  // The id may arrive as text, so it is converted first. A missing id becomes NaN, which equals no
  // id.
  const present = rows.find(({ id }) => id === Number(record.id));
  if (!isNew && !present) throw new Refusal(404, '记录不存在');
  // A new record gets the highest id plus one: 3 after ids 1 and 2, and 1 in an empty list.
  const id = isNew ? Math.max(0, ...rows.map((row) => row.id)) + 1 : present!.id;
  // Later spreads win, so fields missing from the request keep their stored values. `id` comes
  // last to keep the stored number over the one in the body.
  const next = { ...present, ...record, id } as Row;
  // `every` is true for an empty list and for a list that holds just this record. The flag
  // therefore can't be turned off on a user's only record, but it can be when there are two.
  next.isDefault = !!next.isDefault || rows.every((row) => row.id === id);
  // `next` is a separate object, so it keeps its flag while the stored rows lose theirs.
  if (next.isDefault) for (const row of rows) row.isDefault = false;
  // Replaced in position, so editing doesn't reorder the list.
  if (present) rows[rows.indexOf(present)] = next;
  else rows.push(next);
  return id;
}

const remove = (rows: StoredRow[], id: string) => removeRow(rows, (row) => row.id === Number(id));

/**
 * A new address needs the receiver, mobile, province id and detail. In an update they may be
 * missing but not empty: `{ id: 2, isDefault: true }` passes, while `{ id: 2, detail: '' }` is
 * refused.
 */
function addressIn(call: Call<never>, isNew: boolean) {
  const address = call.body<ShippingAddress>();
  const { receiveUserName, mobile, provinceId, province, city, region, street, detail } = address;
  needTexts(receiveUserName, mobile, province, city, region, street, detail);
  // An update may omit the fields that it doesn't change.
  if ([receiveUserName, mobile, provinceId, detail].some((field) => !field && (isNew || field !== undefined)))
    throw new Refusal(400, '请填写完整的收货信息');
  return address;
}

/**
 * The keys are present with the value undefined on purpose. When `save` spreads them over the
 * stored title they erase the old values; leaving the keys out would keep them.
 */
const noParticulars: Partial<InvoiceTitle> = {
  invoiceType: undefined,
  company: undefined,
  taxpayerCode: undefined,
  regAddress: undefined,
  regPhone: undefined,
  regBankName: undefined,
  regBankAccount: undefined,
  invoiceExtra: undefined,
};
/**
 * Changing title 2 with `invoiceKind: 2`, `invoiceType: 1` and a new `title` clears its `company`
 * and `taxpayerCode`. Fields that were sent win, because they are spread after `noParticulars`.
 */
function titleIn(call: Call<never>, isNew: boolean) {
  const title = call.body<InvoiceTitle>();
  needTexts(title.title, title.company, title.taxpayerCode);
  if (isNew && !title.invoiceKind) throw new Refusal(400, '请填写完整的发票信息');
  // A complete title replaces the stored one. A request without `invoiceKind` only sets the default.
  return title.invoiceKind ? { ...noParticulars, ...title } : title;
}

export const routes = defineRoutes({
  'GET /api/user/shipping-address/self/list': (call) => addressesOf(call.needOwner()),
  'POST /api/user/shipping-address': (call) =>
    save(addressesOf(call.needOwner()), addressIn(call, true), true),
  'PUT /api/user/shipping-address': (call) =>
    save(addressesOf(call.needOwner()), addressIn(call, false), false),
  'DELETE /api/user/shipping-address/:id': (call) => remove(addressesOf(call.needOwner()), call.params.id),

  'GET /api/user/invoice/self/list': (call) => invoiceTitlesOf(call.needOwner()),
  'POST /api/user/invoice': (call) => save(invoiceTitlesOf(call.needOwner()), titleIn(call, true), true),
  'PUT /api/user/invoice': (call) => save(invoiceTitlesOf(call.needOwner()), titleIn(call, false), false),
  'DELETE /api/user/invoice/:id': (call) => remove(invoiceTitlesOf(call.needOwner()), call.params.id),
});
