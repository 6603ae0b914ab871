/*
 * Asks for the code sent to the order's phone and exchanges it for a `checkValue`, which it hands
 * to the parent. The number is fixed by the order and can't be edited here. The keyboard's submit
 * key and the button both run `verify`, so the same checks apply to either.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { alreadyReported, MainPart, useDispatch, useEffectState } from '../../app/hub';
import { Button, ControlledTextInput, FormScroll, Text, Toast, createStyles, theme } from '../../kit';

interface ShoppingVerificationCodeProps {
  /**
   * The full number. It is masked for display only: 00011112222 reads 000****2222, while the SMS
   * part and the request get all digits.
   */
  phone: string;
  /**
   * Called only with a non-empty value, since the parent takes an empty one as not verified.
   */
  onChecked(checkValue: string): void;
}

/** The SMS verification required before an order's card passwords are shown. */
export function ShoppingVerificationCode({ phone: mobile, onChecked }: ShoppingVerificationCodeProps) {
  const dispatch = useDispatch();
  const { loading } = useEffectState('shoppingCard/verifyPhoneCode');
  const [verificationCode, setCode] = useState('');
  // An empty code ends here with a hint and sends no request. After a failed request the code
  // stays in the field, so the shopper can correct it.
  async function verify() {
    if (!verificationCode) return Toast.info('请输入验证码');
    const payload = { verificationCode, mobile };
    const checkValue = await dispatch({ type: 'shoppingCard/verifyPhoneCode', payload }).catch(
      alreadyReported,
    );
    if (checkValue) onChecked(checkValue);
  }
  return (
    <FormScroll>
      <View style={styles.step}>
        <View>
          <Text kind="note">已验证手机号</Text>
          <Text kind="display">{mobile.replace(/(\d{3})\d{4}(\d{4})/, '$1****$2')}</Text>
        </View>
        <View style={styles.row}>
          <ControlledTextInput
            name="短信验证码"
            placeholder="请输入验证码"
            content="messageCode"
            maxLength={11}
            value={verificationCode}
            onChange={setCode}
            onSubmitEditing={verify}
            style={styles.field}
          />
          <MainPart name="Sms" type={11} smsInfo={{ mobile }} isNeedCheckMobileFormat={false} />
        </View>
        <Text kind="note">* 点击获取验证码，并输入收到的验证码，即可获取礼品卡卡密</Text>
        <Button type="primary" size="large" loading={loading} onClick={verify}>
          下一步
        </Button>
      </View>
    </FormScroll>
  );
}

const styles = createStyles({
  step: { gap: theme.space_lg, paddingHorizontal: theme.space_md, paddingTop: theme.space_xl },
  row: {
    height: 56,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: theme.space_md,
    borderRadius: theme.radius_md,
    backgroundColor: theme.white,
  },
  field: { flex: 1, minWidth: 0, height: '100%' },
});
