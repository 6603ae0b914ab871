import { FormPage } from '../../accounts';
import { useDispatch, useNavigation } from '../../app/hub';
import { Toast } from '../../kit';
import { useFreshUser } from '../use-fresh-user';
import { isNickname } from './rules';

export default function UpdateNameScreen() {
  const dispatch = useDispatch();
  const { close } = useNavigation();
  const user = useFreshUser();
  const save = async (values: { nickName: string }) => {
    const nickName = values.nickName.trim();
    if (!isNickname(nickName)) return Toast.info('1-25字符, 勿填写邮箱、纯数字');
    await dispatch({ type: 'user/updateProfile', payload: { changeInfo: { nickName, nickname: nickName } } });
    return close();
  };
  return (
    <FormPage<'nickName'>
      title="昵称"
      submitText="保存"
      onSubmit={save}
      packInputArray={[
        {
          name: 'nickName',
          text: '昵称',
          value: user.nickname,
          rules: [{ required: true, transform: (text) => text?.trim() }],
          errorTip: '昵称不能为空',
        },
      ]}
    />
  );
}
