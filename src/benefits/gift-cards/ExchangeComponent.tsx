/*
 * Takes a card password, checks its length, asks for confirmation and then sends it. `type` goes
 * along with the request, and `onBound` lets the parent react to a success.
 */
import { useState } from 'react';
import { alreadyReported, useDispatch, useEffectState, withoutSent } from '../../app/hub';
import { Toast, useDebounced } from '../../kit';
import { CODE_LENGTH, CodeBox } from '../CodeBox';
import { useConfirmBinding } from './cards';

const placeholder = '输入卡密绑定礼品卡';

/** Binds a card to the account by its password. */
export function ExchangeComponent({ type, onBound }: { type: 'select' | 'common'; onBound?(): unknown }) {
  const dispatch = useDispatch();
  const { loading } = useEffectState('shoppingCard/exchangeCard');
  const [text, setText] = useState('');
  const confirmBinding = useConfirmBinding();

  // `alreadyReported` is the second argument of `then`, so it handles a failed request but not an
  // error thrown by the success handler.
  const bind = () =>
    dispatch({ type: 'shoppingCard/exchangeCard', payload: { cardNum: text, type } }).then(() => {
      // `text` is the value that was sent, even if the field has changed since.
      setText(withoutSent(text));
      onBound?.();
    }, alreadyReported);
  const press = useDebounced(() => {
    if (!text) Toast.info(`请${placeholder}`);
    else if (text.length !== CODE_LENGTH) Toast.info('请输入长度为16的绑定码');
    else void confirmBinding('当前', bind);
  });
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
