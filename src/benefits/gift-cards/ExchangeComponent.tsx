import { useEffect, useRef, useState } from 'react';
import { useDispatch, useEffectState } from '../../app/hub';
import { Toast } from '../../kit';
import { CODE_LENGTH, CodeBox } from '../CodeBox';
import { confirmBinding } from './cards';

const PRESS_DEBOUNCE_MS = 300;
const placeholder = '输入卡密绑定礼品卡';

/** Binds a card to the account by its secret. */
export function ExchangeComponent({ type, onBound }: { type: 'select' | 'common'; onBound?(): unknown }) {
  const dispatch = useDispatch();
  const { loading } = useEffectState('shoppingCard/exchangeCard');
  const [text, setText] = useState('');
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const bind = () =>
    dispatch({ type: 'shoppingCard/exchangeCard', payload: { cardNum: text, type } }).then(
      () => {
        setText('');
        onBound?.();
      },
      () => {},
    );
  const check = () => {
    if (!text) Toast.info(`请${placeholder}`);
    else if (text.length !== CODE_LENGTH) Toast.info('请输入长度为16的绑定码');
    else confirmBinding('当前', bind);
  };
  const press = () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(check, PRESS_DEBOUNCE_MS);
  };
  return (
    <CodeBox
      name="礼品卡卡密"
      placeholder={placeholder}
      content="characters"
      value={text}
      onChange={setText}
      buttonText="绑定"
      onSubmit={press}
      isBusy={loading}
    />
  );
}
