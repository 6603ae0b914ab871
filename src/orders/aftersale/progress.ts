import type { ReverseType } from './records';

type Step = readonly [title: string, codes: readonly number[]];

const applying: Step[] = [
  ['提交申请', [100]],
  ['商家审核', [110]],
];
const refundCodes = [160, 161, 162, 163];
const refunding: Step[] = [
  ['退款处理', refundCodes],
  ['售后完成', [191]],
];

const stepsByType: { [Type in ReverseType]?: Step[] } = {
  return: [...applying, ['商家收货', [120, 130, 140]], ...refunding],
  replacement: [
    ...applying,
    ['商家收货', [120, 130]],
    ['换货处理', [170, 150, ...refundCodes]],
    ['售后完成', [200, 180]],
  ],
  only_refund: [...applying, ...refunding],
};

const waitingTitles: Record<number, string> = {
  110: '待商家审核',
  120: '待退回货物',
  130: '待商家验货',
  150: '待商家退款',
  160: '待卖家退款',
  161: '待平台退款',
  162: '待商家退款',
  163: '待商家退款',
  170: '待商家换货',
};

/** Statuses that end a request early: how many steps to keep, and the final step's title. */
const earlyEnds: Record<number, readonly [kept: number, title: string]> = {
  102: [2, '售后取消'],
  210: [3, '售后完成'],
  [-191]: [4, '退款失败'],
};

/** A request's steps and its current step, which is past the last one when the request is done. */
export function progressOf(type: ReverseType | undefined, code: number) {
  // A replacement that couldn't be made ends as a refund.
  const steps = type && stepsByType[type === 'replacement' && code === 191 ? 'return' : type];
  if (!steps) return undefined;
  const titles = steps.map(([title]) => title);
  const at = steps.findIndex(([, codes]) => codes.includes(code));
  if (at >= 0) {
    titles[at] = waitingTitles[code] ?? titles[at]!;
    return { titles, current: [191, 200, 180].includes(code) ? at + 1 : at };
  }
  const [kept, title] = earlyEnds[code] ?? [];
  return kept && title
    ? { titles: [...titles.slice(0, kept), title], current: kept }
    : { titles, current: 0 };
}
