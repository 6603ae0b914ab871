import { useState, type Dispatch, type SetStateAction } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { couponExchange } from '../../accounts';
import { isWeb, mayHaveArrived, useOneAtATime, withoutSent } from '../../app/hub';
import { Toast } from '../../kit';
import { CODE_LENGTH, CodeBox } from '../CodeBox';

interface CouponsExchangeProps {
  /** Shows the new coupon. Also called when the response was lost, since the code may have been used up. */
  couponExchangeSuceess(): unknown;
  /** The state of the typed code, for a sheet: its page keeps it when an expired login closes the sheet. */
  code?: readonly [string, Dispatch<SetStateAction<string>>];
  style?: StyleProp<ViewStyle>;
}

/** Turns an exchange code into a coupon. */
export default function CouponsExchange({ couponExchangeSuceess, code, style }: CouponsExchangeProps) {
  const own = useState('');
  const [exchangeCode, setExchangeCode] = code ?? own;
  const { isBusy, oneAtATime } = useOneAtATime();
  const handleExchangeCode = oneAtATime(async () => {
    if (exchangeCode.length !== CODE_LENGTH) return Toast.info('请输入长度为16位的优惠券兑换码');
    try {
      await couponExchange(exchangeCode);
    } catch (failure) {
      if (mayHaveArrived(failure)) couponExchangeSuceess();
      throw failure;
    }
    Toast.info('兑换成功');
    couponExchangeSuceess();
    return setExchangeCode(withoutSent(exchangeCode));
  });
  return (
    <CodeBox
      name="优惠券兑换码"
      placeholder="请输入优惠券兑换码"
      content={isWeb ? 'characters' : 'digits'}
      value={exchangeCode}
      onChange={setExchangeCode}
      buttonText="兑换"
      onSubmit={handleExchangeCode}
      isBusy={isBusy}
      style={style}
    />
  );
}
