import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import {
  alreadyReported,
  backToIndex,
  linkTo,
  useDispatch,
  useEffectState,
  useIsFocusedRef,
  useNavigation,
} from '../../app/hub';
import {
  BasePage,
  Button,
  Checkbox,
  Modal,
  Pressable,
  Svg,
  Text,
  createStyles,
  theme,
  useDialogs,
} from '../../kit';
import { FormPage } from '../forms/FormPage';
import { CodeButton } from '../verification/CodeButton';
import { WithUser } from '../WithUser';

const title = '注销账号';
const consent = '申请注销即您自愿放弃账号内所有虚拟资产并同意';
const losses = [
  '1.无法使用Norvel书店网上商城系列产品和服务',
  '2.身份、账号信息、会员及权益信息',
  '3.交易记录及发票信息',
  '4.购物卡、优惠券、虚拟资产等',
];

const showFailure = (reason = '请稍后重试，或咨询客服') => void Modal.alert('注销失败', reason);

export default function RemoveAccountScreen() {
  return <WithUser title={title}>{({ mobile }) => <Removal mobile={mobile} />}</WithUser>;
}

/** Shows the warning, then verifies the phone by SMS. An account without a phone is removed at once. */
function Removal({ mobile }: { mobile?: string }) {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const stillFocused = useIsFocusedRef();
  const [isAllowed, setAllowed] = useState(false);

  const remove = async (captcha: string) => {
    const { removed, error } = await dispatch({
      type: 'user/destroyAccount',
      payload: { captcha, phone: mobile },
    });
    if (!removed) return showFailure(error);
    const home = { text: '确定', onPress: () => backToIndex(navigation.dispatch) };
    return void Modal.alert('注销成功', '感谢您的一路使用！若有需要请重新注册。', [home]);
  };
  const check = async () => {
    const mayRemove = await dispatch({ type: 'user/destoryCheck' });
    // Nothing is removed for a user who has gone back meanwhile.
    if (!stillFocused.current) return undefined;
    if (!mayRemove) return showFailure();
    return mobile ? setAllowed(true) : remove('');
  };

  if (!isAllowed) return <Warning onNext={() => void check().catch(alreadyReported)} />;
  return (
    <FormPage<'captcha'>
      title={title}
      note={`已验证手机号 ${mobile}`}
      submitText="完成注销"
      onSubmit={({ captcha }) => remove(captcha)}
      packInputArray={[
        {
          name: 'captcha',
          text: '短信验证码',
          content: 'messageCode',
          operateEle: () => <CodeButton send={() => dispatch({ type: 'user/getDestroyCode' })} />,
        },
      ]}
    />
  );
}

function Warning({ onNext }: { onNext(): void }) {
  const { alert } = useDialogs();
  const [agree, setAgree] = useState(false);
  const { loading } = useEffectState(['user/destoryCheck', 'user/destroyAccount']);
  const agreement = linkTo('ArticleWebView', { title: '用户注销协议', article: 'mallLogoffUser' });
  return (
    <BasePage title={title}>
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.card}>
          <Svg type="zhuxiaojinggao" width={55} height={47} />
          <Text kind="heading">账号注销后，以下信息将被清空并无法找回</Text>
          <View style={styles.losses}>
            {losses.map((loss) => (
              <Text key={loss} style={styles.loss}>
                {loss}
              </Text>
            ))}
          </View>
        </View>
        <View style={styles.consent}>
          <Checkbox checked={agree} onChange={setAgree} name={`${consent}《注销协议》`} style={styles.tick}>
            <Text kind="note">{consent}</Text>
          </Checkbox>
          <Pressable name="注销协议" link={agreement} tight style={styles.agreement}>
            <Text kind="note" style={styles.link}>
              《注销协议》
            </Text>
          </Pressable>
        </View>
        {/* Grey without consent, but not disabled: a press says what is missing. */}
        <Button
          type={agree ? 'primary' : 'default'}
          size="large"
          loading={loading}
          onClick={agree ? onNext : () => alert('提示', '请先勾选协议')}
          style={!agree && styles.grey}
        >
          下一步
        </Button>
      </ScrollView>
    </BasePage>
  );
}

const styles = createStyles({
  content: { padding: theme.space_md, gap: theme.space_md },
  card: {
    alignItems: 'center',
    gap: theme.space_lg,
    padding: theme.space_lg,
    paddingTop: 32,
    borderRadius: theme.radius_md,
    backgroundColor: theme.white,
  },
  losses: {
    alignSelf: 'stretch',
    gap: theme.space_sm,
    padding: theme.space_md,
    borderWidth: 1,
    borderColor: theme.border_color_base,
    borderRadius: theme.radius_sm,
  },
  loss: { fontSize: theme.font_size_subhead, color: theme.color_text_secondary },
  consent: { alignItems: 'flex-start', paddingHorizontal: theme.space_xs },
  tick: { gap: 6 },
  agreement: { marginLeft: 20, paddingVertical: theme.space_xs },
  link: { color: theme.color_link },
  grey: { borderWidth: 0, backgroundColor: theme.fill_disabled },
});
