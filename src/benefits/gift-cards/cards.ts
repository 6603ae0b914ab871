import { useCallback } from 'react';
import { formatPeriod, timeOf } from '../../app/hub';
import { useDialogs } from '../../kit';
import type { GiftCardBenefit } from '../../trade/checkout/records';
import type { GiftCard } from './records';

export const CARDS_PER_PAGE = 5;

/** The face value in fen. The server may send it as a yuan string with a currency sign and separators. */
export const faceValueOf = ({ faceValue }: Pick<GiftCard, 'faceValue'>) =>
  typeof faceValue === 'string'
    ? Math.round(Number.parseFloat(faceValue.replace(/[￥¥,\s]/g, '')) * 100)
    : faceValue;

export const validityOf = ({ startAt, expiredAt }: Pick<GiftCard, 'startAt' | 'expiredAt'>) =>
  formatPeriod(startAt, expiredAt, '—');

/** Converts a checkout card to the shape used by "my cards". */
export const toGiftCard = ({
  benefitId,
  benefitUsageInfo,
  display,
  activity,
}: GiftCardBenefit): GiftCard => ({
  id: benefitId,
  resourceId: benefitUsageInfo?.resourceId,
  faceValue: Number(display?.details?.discount || Number.NaN),
  balance: benefitUsageInfo?.available,
  startAt: activity?.startAt,
  expiredAt: activity?.expiredAt,
  activity,
});

export function stampOf({ usedStatus, expiredAt }: GiftCard, now: number) {
  if (Number(usedStatus) === -1) return '已失效';
  return now > timeOf(expiredAt) ? '已过期' : undefined;
}

/** A binding can't be undone, so the shopper is asked first. */
export function useConfirmBinding() {
  const { confirm } = useDialogs();
  return useCallback(
    async (which: '当前' | '全部', bind: () => unknown) => {
      const text = `是否将${which}礼品卡绑定到本账户，绑定到本账户将不能更改！只能使用本账户消费`;
      if (await confirm('', text)) await bind();
    },
    [confirm],
  );
}
