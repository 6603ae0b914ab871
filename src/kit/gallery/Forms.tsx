import { useState } from 'react';
import { View } from 'react-native';
import { mobileRule } from '../../base/rules';
import { Button } from '../controls/Button';
import { createStyles } from '../styles';
import { Text } from '../basics/Text';
import { theme } from '../theme';
import { Toast } from '../dialogs/Toast';
import { ControlledBtnGroup } from '../forms/ControlledBtnGroup';
import { ControlledDatePicker } from '../forms/ControlledDatePicker';
import { ControlledImagePicker } from '../forms/ControlledImagePicker';
import { ControlledInput } from '../forms/ControlledInput';
import { ControlledTextArea } from '../forms/ControlledTextArea';
import { useForm } from '../forms/form';
import { PackForm } from '../forms/PackForm';

const required = [{ required: true }];
const kinds = ['功能异常', '商品问题', '物流问题', '其他'].map((text, id) => ({ id, text }));

function LoginForm() {
  return (
    <PackForm
      submitText="登录"
      packInputArray={[
        {
          name: 'mobile',
          text: '手机号',
          content: 'phone',
          rules: [{ required: true, pattern: mobileRule }],
          errorTip: '请输入正确格式的手机号',
        },
        {
          name: 'code',
          text: '短信验证码',
          content: 'messageCode',
          rules: required,
          errorTip: '验证码不能为空',
          operateEle: () => (
            <Button type="primary" size="small" style={styles.code}>
              发送验证码
            </Button>
          ),
        },
        {
          name: 'password',
          text: '密码',
          secureTextEntry: true,
          rules: required,
          errorTip: '密码不能为空',
        },
        { name: 'invitation', text: '邀请码', hasOptionalMark: true, value: 'NORVEL' },
      ]}
      onSubmit={({ mobile }) => Toast.info(`${mobile} 已登录`)}
    />
  );
}

interface Feedback {
  kind: { id: string | number; text: string };
  title: string;
  words: string;
  date: string;
  pictures: string[];
  book: string;
}

function FeedbackForm() {
  const form = useForm<Feedback>();
  const submit = () => {
    const [failure] = form.validateFields();
    if (!failure) return Toast.success('已提交');
    form.focusField(failure.name);
    Toast.info(failure.messages[0] ?? '');
  };
  return (
    <View style={styles.card}>
      <ControlledBtnGroup
        name="反馈类型"
        data={kinds}
        {...form.getFieldProps('kind', { rules: [{ required: true, message: '请选择反馈类型' }] })}
      />
      <ControlledInput
        form={form}
        id="title"
        rules={[{ required: true, message: '请填写书名' }]}
        placeholder="必填"
        hasBottomBorder
      >
        书名
      </ControlledInput>
      <ControlledInput form={form} id="book" initialValue="9787020002207" staticItem hasBottomBorder>
        ISBN
      </ControlledInput>
      <ControlledDatePicker name="出版时间" {...form.getFieldProps('date')} hasBottomBorder />
      <ControlledTextArea
        form={form}
        id="words"
        rules={[{ required: true, message: '请填写反馈描述' }]}
        maxLength={500}
        placeholder="请输入您想反馈的具体问题"
      >
        反馈描述:
      </ControlledTextArea>
      <ControlledImagePicker.Multi {...form.getFieldProps('pictures')} />
      <Button type="primary" size="large" onClick={submit}>
        提交
      </Button>
    </View>
  );
}

export default function FormsGallery() {
  const [busy] = useState(() => new Promise<void>(() => {}));
  return (
    <View style={styles.page}>
      <Text kind="title" role="heading" aria-level={2} style={styles.title}>
        表单
      </Text>
      <LoginForm />
      <PackForm
        packInputArray={[{ name: 'nickName', text: '昵称', value: '书友', hasRequiredMark: true }]}
        submitText="保存"
        isEmptyType
        onSubmit={() => busy}
      />
      <FeedbackForm />
    </View>
  );
}

const styles = createStyles({
  page: { gap: theme.space_xl, paddingVertical: theme.space_md },
  title: { marginHorizontal: theme.space_md },
  code: { marginRight: theme.space_md },
  card: {
    marginHorizontal: theme.space_md,
    padding: theme.space_md,
    gap: theme.space_md,
    borderRadius: theme.radius_md,
    backgroundColor: theme.white,
  },
});
