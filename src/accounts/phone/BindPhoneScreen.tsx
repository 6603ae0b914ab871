/*
 * Shows up to two forms in turn. A user with a phone number proves it with an SMS code in
 * `OldPhone`, whose callback switches to `NewPhone`; a user without one starts at `NewPhone`. Each
 * form keeps its own ref and phone proof, with a different code type, so a code for the old number
 * isn't mixed with one for the new.
 */
import { useRef, useState } from 'react';
import { useDispatch, useNavigation, useShop } from '../../app/hub';
import { Toast } from '../../kit';
import type { FormObject } from '../../kit';
import { FormPage } from '../forms/FormPage';
import { usePhoneProof } from '../verification/use-phone-proof';

type Values = Record<'mobile' | 'captcha' | 'code', string>;

/** Sets the signed-in user's first phone number, or changes it after verifying the old one. */
export default function BindPhoneScreen() {
  // Fixed on entry, since a successful change reloads the user.
  const [oldMobile] = useState(useShop((state) => state.user.baseUser.mobile ?? ''));
  // With no old number, `!''` is true and the new phone is asked for at once; with '138' it starts
  // false and the old phone comes first.
  const [isProved, setProved] = useState(!oldMobile);
  return isProved ? (
    <NewPhone isChange={!!oldMobile} />
  ) : (
    <OldPhone mobile={oldMobile} onProved={() => setProved(true)} />
  );
}

function OldPhone({ mobile, onProved }: { mobile: string; onProved: () => void }) {
  const dispatch = useDispatch();
  const form = useRef<FormObject<Values>>(null);
  const { rows } = usePhoneProof({ type: 6, form, known: mobile, phoneText: '旧手机号' });
  // The number comes from the prop rather than from the form's values, so the code is checked
  // against the number on record at entry.
  const prove = async ({ code }: Values) => {
    const verifyInfo = { phone_number: mobile, sms_verification_code: code };
    await dispatch({ type: 'user/checkCurrentMobile', payload: { verifyInfo } });
    // Reached when the check resolves; a rejection leaves the user on this step.
    onProved();
  };
  return (
    <FormPage<keyof Values>
      title="修改手机"
      ref={form}
      submitText="下一步"
      onSubmit={prove}
      packInputArray={rows}
    />
  );
}

/**
 * `isChange` affects texts alone. The request is the same for a first number and a changed one.
 */
function NewPhone({ isChange }: { isChange: boolean }) {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  const form = useRef<FormObject<Values>>(null);
  const phoneText = isChange ? '新手机号' : '请输入手机号';
  const { rows } = usePhoneProof({ type: 7, form, phoneText });
  const bind = async ({ mobile, code }: Values) => {
    const phoneInfo = { new_phone_number: mobile, sms_verification_code: code };
    // Must resolve before the message and the return, so a refused code or number keeps the form
    // open.
    await dispatch({ type: 'user/bindNewMobile', payload: { phoneInfo } });
    Toast.info(isChange ? '修改手机号成功' : '绑定手机号成功');
    goBack();
  };
  return (
    <FormPage<keyof Values>
      title={isChange ? '修改手机' : '绑定手机'}
      note={isChange ? undefined : '为了更好的提供服务，您需要绑定一个手机号'}
      ref={form}
      submitText="确认"
      onSubmit={bind}
      packInputArray={rows}
    />
  );
}
