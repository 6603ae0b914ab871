import { FormPage, WithUser } from '../../accounts';
import { useDispatch, useNavigation } from '../../app/hub';
import { Toast } from '../../kit';
import { MAX_INTRODUCTION_LENGTH } from './rules';

export default function UpdateDescriptionScreen() {
  const dispatch = useDispatch();
  const { close } = useNavigation();
  const save = async (values: { introduction: string }) => {
    const introduction = values.introduction.trim();
    if (introduction.length > MAX_INTRODUCTION_LENGTH)
      return Toast.info(`长度不能超过${MAX_INTRODUCTION_LENGTH}个字`);
    await dispatch({ type: 'user/editIntroduction', payload: { introduction } });
    Toast.info('更新成功!');
    return close();
  };
  return (
    <WithUser title="简介">
      {({ extra }) => (
        <FormPage<'introduction'>
          title="简介"
          submitText="保存"
          onSubmit={save}
          packInputArray={[{ name: 'introduction', text: '简介', value: extra?.personalIntroduction }]}
        />
      )}
    </WithUser>
  );
}
