import { useState } from 'react';
import { View } from 'react-native';
import { Pending, delay, useDispatch, useNavigation, useOneAtATime, useReload, useShop } from '../../app/hub';
import { rowsOf } from '../../base/arrays';
import {
  BasePage,
  ControlledBtnGroup,
  ControlledImagePicker,
  ControlledInput,
  ControlledTextArea,
  DvaActivityIndicator,
  FormScroll,
  HeaderButton,
  Text,
  Toast,
  createStyles,
  safeBottom,
  theme,
  useForm,
  type Rule,
} from '../../kit';

const MAX_PICTURES = 5;
const MAX_DESCRIPTION_LENGTH = 500;
const LEAVE_DELAY_MS = 500;

const filled = (message: string): Rule => ({ required: true, transform: (text) => text?.trim(), message });
const descriptionRules = [filled('请填写反馈描述')];
const contactRules = [{ pattern: /^.{0,30}$/s, message: '联系方式不超过30字符' }, filled('请填写联系方式')];

export default function FeedbackScreen() {
  const dispatch = useDispatch();
  const { close } = useNavigation();
  const form = useForm<{ feedbackDesc: string; contact: string }>();
  const groups = useShop(({ user }) => user.feedbackGroup);
  const reload = useReload();
  const [chosenId, choose] = useState<number | string>();
  const [imageUrl, setImageUrl] = useState<string[]>();
  const { isBusy, oneAtATime } = useOneAtATime();
  const options = rowsOf(groups?.data).map(({ id, name }) => ({ id, text: name }));
  const group = options.find(({ id }) => id === chosenId) ?? options[0];

  const submit = oneAtATime(async () => {
    if (!group) return Toast.info('请选择反馈问题类型');
    const [failure] = form.validateFields();
    if (failure) return Toast.info(failure.messages[0]!);
    const payload = { feedbackGroup: group.text, ...form.getFieldsValue(), imageUrl };
    if (!(await dispatch({ type: 'user/creatFeedback', payload }))) return undefined;
    Toast.info('已提交反馈');
    await delay(LEAVE_DELAY_MS);
    return close();
  });

  return (
    <BasePage
      title="意见反馈"
      handleRefresh={reload}
      rightContent={
        <HeaderButton disabled={isBusy} onPress={submit}>
          提交
        </HeaderButton>
      }
    >
      <Pending effect="user/getFeedbackGroupList">
        {groups !== undefined && (
          <FormScroll isSending={isBusy}>
            <View style={styles.content}>
              <View style={[styles.card, styles.block]}>
                <Text style={styles.label}>
                  <Text style={styles.required}>*</Text>反馈问题类型:
                </Text>
                <ControlledBtnGroup
                  name="反馈问题类型"
                  data={options}
                  value={group}
                  onChange={({ id }) => choose(id)}
                />
              </View>
              <View style={styles.card}>
                <ControlledTextArea
                  form={form}
                  id="feedbackDesc"
                  rules={descriptionRules}
                  rows={7}
                  maxLength={MAX_DESCRIPTION_LENGTH}
                  placeholder="请输入您想反馈的具体问题"
                >
                  反馈描述:
                </ControlledTextArea>
              </View>
              <View style={[styles.card, styles.block]}>
                <Text style={styles.label}>上传图片(最多{MAX_PICTURES}张):</Text>
                <ControlledImagePicker.Multi value={imageUrl} onChange={setImageUrl} maxNum={MAX_PICTURES} />
              </View>
              <View style={styles.card}>
                <ControlledInput form={form} id="contact" rules={contactRules}>
                  联系方式:
                </ControlledInput>
              </View>
            </View>
          </FormScroll>
        )}
      </Pending>
      <DvaActivityIndicator
        effectNames={['user/creatFeedback', 'user/getFeedbackGroupList']}
        loadingCond={groups !== undefined}
      />
    </BasePage>
  );
}

const styles = createStyles({
  content: { padding: theme.space_md, marginBottom: safeBottom, gap: 10 },
  card: { paddingHorizontal: theme.space_md, borderRadius: theme.radius_md, backgroundColor: theme.white },
  block: { paddingVertical: theme.space_md, gap: theme.space_sm },
  label: { fontSize: theme.font_size_heading },
  required: { color: theme.red },
});
