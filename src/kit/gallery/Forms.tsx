/*
 * Draws the form controls with working example data. PackForm receives its login fields as an
 * array and hands the collected values to onSubmit, while the feedback and nickname examples each
 * create their own form object with useForm and bind controls to it by field id. The bound
 * controls share nothing but that object, so validation, focus and field values all go through it.
 * Results appear only as toasts; nothing is sent from here.
 */
import { mobileRule } from '../../base/rules';
import { Button } from '../controls/Button';
import { Toast } from '../dialogs/Toast';
import { AnimatedInputItem } from '../forms/AnimatedInputItem';
import { ControlledBtnGroup } from '../forms/ControlledBtnGroup';
import { ControlledDatePicker } from '../forms/ControlledDatePicker';
import { ControlledImagePicker } from '../forms/ControlledImagePicker';
import { ControlledInput } from '../forms/ControlledInput';
import { ControlledTextArea } from '../forms/ControlledTextArea';
import { useForm } from '../forms/form';
import { PackForm } from '../forms/PackForm';
import type { PackInputField } from '../forms/PackForm';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { Chapter, Exhibit } from './Exhibit';

/**
 * Shared by the two login fields that only need to be filled in; the mobile field adds a pattern
 * to the same requirement.
 */
const required = [{ required: true }];

/**
 * Reads `styles`, which is declared at the bottom of the module. That works because the body runs
 * at render time, after the module has finished evaluating.
 */
const CodeButton = () => (
  <Button type="primary" size="small" style={styles.code}>
    发送验证码
  </Button>
);
/**
 * Each `name` becomes a key of the object given to onSubmit, so renaming 'mobile' also means
 * changing the destructuring in Forms. The invitation field has no rules and starts with a value.
 */
const loginFields: PackInputField[] = [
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
    operateEle: () => <CodeButton />,
  },
  { name: 'password', text: '密码', secureTextEntry: true, rules: required, errorTip: '密码不能为空' },
  { name: 'invitation', text: '邀请码', hasOptionalMark: true, value: 'NORVEL' },
];

/**
 * The keys must match the ids used in FeedbackForm, since useForm is typed by this interface.
 */
interface Feedback {
  kind: { id: string | number; text: string };
  title: string;
  isbn: string;
  date: string;
  words: string;
  pictures: string[];
}
/**
 * The id is the position in the list, so 功能异常 is 0 and 其他 is 3. Reordering the labels changes
 * their ids.
 */
const kinds = ['功能异常', '商品问题', '物流问题', '其他'].map((text, id) => ({ id, text }));

function FeedbackForm() {
  const form = useForm<Feedback>();
  // Only the first failure is handled: its field gets the focus and its first message is shown,
  // with an empty string if it has none. With no failure the early return ends in the success
  // toast. Only kind, title and words carry rules here.
  const submit = () => {
    const [failure] = form.validateFields();
    if (!failure) return Toast.success('已提交');
    form.focusField(failure.name);
    Toast.info(failure.messages[0] ?? '');
  };
  return (
    <>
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
      <ControlledInput form={form} id="isbn" initialValue="9787020002207" staticItem hasBottomBorder>
        ISBN
      </ControlledInput>
      <ControlledDatePicker
        name="出版时间"
        format="YYYY年MM月DD日"
        {...form.getFieldProps('date')}
        hasBottomBorder
      />
      <ControlledTextArea
        form={form}
        id="words"
        rules={[{ required: true, message: '请填写反馈描述' }]}
        maxLength={500}
        lineHeight={20}
        rows={4}
        placeholder="请输入您想反馈的具体问题"
      >
        反馈描述
      </ControlledTextArea>
      <ControlledImagePicker.Multi {...form.getFieldProps('pictures')} />
      <Button type="primary" size="large" onClick={submit}>
        提交
      </Button>
    </>
  );
}

/**
 * A component of its own, so that the hook has a place to run and its form stays apart from the
 * other examples.
 */
function NicknameRow() {
  const form = useForm();
  return <AnimatedInputItem holderText="昵称" hasRequiredMark {...form.getFieldProps('nickname')} />;
}

export const Forms = () => (
  <Chapter>
    <Exhibit name="PackForm" title="登录" wide>
      <PackForm
        submitText="登录"
        packInputArray={loginFields}
        onSubmit={({ mobile }) => Toast.info(`${mobile} 已登录`)}
      />
    </Exhibit>
    <Exhibit name="AnimatedInputItem" title="输入行" wide>
      <NicknameRow />
    </Exhibit>
    <Exhibit name="Controlled…" title="反馈">
      <FeedbackForm />
    </Exhibit>
  </Chapter>
);

const styles = createStyles({ code: { marginRight: theme.space_md } });
