/*
 * Obtains a redemption code for the phrase in the route and shows it, or says that the benefit has
 * already been claimed. Code first loads the member info for the mobile number, then requests the
 * code with number and phrase. Whatever comes back, an error found here or the service's answer,
 * runs through one load, and the checks before the final markup sort the outcomes.
 */
import { View } from 'react-native';
import { WithUser } from '../../accounts';
import { Pending, useDispatch, useLoad, useNavigation, useRoute } from '../../app/hub';
import { BasePage, Button, Notice, Text, Toast, createStyles, theme } from '../../kit';

/** Shows the code that a vending machine exchanges for a free sample. */
export default function WizardScreen() {
  const { phrase } = useRoute('Wizard', 'WizardPage').params;
  // The key remounts Code when the phrase changes, so the result for one phrase is not carried
  // over to the next.
  return (
    <BasePage title="网红派样福利领取页" style={styles.page}>
      <WithUser>
        <Code key={phrase} phrase={phrase} />
      </WithUser>
    </BasePage>
  );
}

function Code({ phrase }: { phrase: string | undefined }) {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  // Both inputs are checked before the code is requested. The errors made here have no used field,
  // which is how the render recognises that there is no code to show.
  async function getCode() {
    const { mobile } = await dispatch({ type: 'member/getMemberInfo' });
    if (!mobile) return { error: '手机号为空，请先移至个人中心设置' };
    if (!phrase) return { error: '缺少 phrase 参数' };
    return dispatch({ type: 'user/getWizardCode', payload: { mobile, phrase } });
  }
  // data is taken out so that the rest can be spread into Pending. An error in the answer counts
  // as a successful load; only a rejected request becomes a failure.
  const { data: result, ...load } = useLoad(async () => {
    const answer = await getCode();
    if (answer?.error) Toast.info(answer.error);
    return answer;
  });
  // An error that comes with used does not stop here: it has been shown as a toast, and the page
  // below still tells the member where they stand.
  if (result?.error && !result.used) return <Notice picture="missing" text="暂时无法领取福利" />;
  if (load.loading || load.failure) return <Pending {...load} text="加载中" />;
  // Tests for a missing value, which the string '0' passes because it is not empty. Below, '0'
  // leads to the code and any other value to the message that the benefit was claimed.
  if (!result?.used) return null;
  return (
    <View style={styles.middle}>
      {result.used === '0' ? (
        <>
          <Text kind="display">您的核销码</Text>
          <Text selectable style={styles.code}>
            {result.code}
          </Text>
          <Text style={styles.hint}>{'请在派样机上\n输入核销码领取礼品'}</Text>
        </>
      ) : (
        <>
          <Text style={styles.large}>尊敬的会员</Text>
          <Text style={[styles.large, styles.red]}>您已经领取过福利</Text>
        </>
      )}
      <Button type="primary" width="fixed" onClick={goBack} style={styles.close}>
        关闭
      </Button>
    </View>
  );
}

const styles = createStyles({
  page: { backgroundColor: theme.white },
  middle: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: theme.space_sm,
    paddingBottom: 100,
  },
  code: { fontSize: 36, fontWeight: '700', letterSpacing: 4, color: theme.color_success },
  hint: { fontSize: theme.font_size_heading, color: theme.color_text_secondary, textAlign: 'center' },
  large: { fontSize: 28, fontWeight: '700' },
  red: { color: theme.red },
  close: { marginTop: 80 },
});
