/*
 * Runs one or two form steps, depending on whether the user already has a password. With one, the
 * old password is checked by the server and its digest kept, which switches the page to the
 * new-password form; without one, that form shows at once. A user record that doesn't say counts
 * as having a password, because just an explicit `false` selects the first-password mode.
 * Passwords are sent as SHA-1 digests.
 */
import { useState } from 'react';
import { useDispatch, useNavigation, useShop } from '../../app/hub';
import { Toast } from '../../kit';
import { sha1 } from '../../platform/digests';
import { FormPage } from '../forms/FormPage';
import { newPassword, passwordHint, passwordsDiffer, repeatedPassword } from './rows';

/** Sets the signed-in user's first password, or changes it after checking the old one. */
export default function ChangePwdScreen() {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  // Fixed on entry: setting a first password must not switch this page to its "change" mode.
  const [hasPassword] = useState(useShop((state) => state.user.baseUser.isPasswordExist !== false));
  // Holds the digest, not the typed text, and is set once the server has accepted it. While it is
  // undefined, a user with a password stays on the first step.
  const [oldPassword, setOldPassword] = useState<string>();

  const checkOld = async (values: { oldPassword: string }) => {
    const digest = sha1(values.oldPassword);
    const isRight = await dispatch({
      type: 'user/checkOldPassword',
      payload: { pwdInfo: { oldPassword: digest } },
    });
    if (isRight) setOldPassword(digest);
    else Toast.info('原密码错误');
  };
  const change = async (values: { newPassword: string; confirmPassword: string }) => {
    if (values.newPassword !== values.confirmPassword) return Toast.info(passwordsDiffer);
    // A change sends `isUpdate: 1` with the old digest, so the server gets it a second time here;
    // a first password sends `isUpdate: 0` and no `oldPassword`.
    const pwdInfo = {
      newPassword: sha1(values.newPassword),
      ...(hasPassword ? { isUpdate: 1 as const, oldPassword } : { isUpdate: 0 as const }),
    };
    // If this rejects, the success message and the return are skipped and the form stays open.
    await dispatch({ type: 'user/changePassword', payload: { pwdInfo } });
    Toast.info(hasPassword ? '修改密码成功' : '设置密码成功');
    return goBack();
  };

  if (hasPassword && !oldPassword)
    return (
      <FormPage<'oldPassword'>
        key="old"
        title="修改密码"
        submitText="下一步"
        onSubmit={checkOld}
        packInputArray={[
          {
            name: 'oldPassword',
            text: '请输入原密码',
            secureTextEntry: true,
            rules: [{ required: true, message: '密码长度不能为空' }],
          },
        ]}
      />
    );
  // Both steps render a `FormPage` in the same place. The differing keys make React mount a new
  // one, so nothing typed in the first step carries over.
  return (
    <FormPage<'newPassword' | 'confirmPassword'>
      key="new"
      title={hasPassword ? '修改密码' : '设置密码'}
      note={hasPassword ? undefined : passwordHint}
      submitText="确认"
      onSubmit={change}
      packInputArray={[
        newPassword('newPassword', hasPassword ? '新密码' : '请设置密码'),
        repeatedPassword('confirmPassword', '确认密码长度不能为空'),
      ]}
    />
  );
}
