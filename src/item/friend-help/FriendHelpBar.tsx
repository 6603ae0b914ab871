/*
 * Draws the buttons under a friend-help campaign. An ended campaign shows one disabled button;
 * otherwise the initiator gets sharing and rewards, and a friend gets helping and starting a
 * campaign of their own. Helping goes through the `item/helpFriend` effect, whose reload of the
 * campaign later brings in the new `help` data.
 */
import { View } from 'react-native';
import {
  alreadyReported,
  Part,
  isWeb,
  isWechat,
  linkTo,
  useDispatch,
  useEffectState,
  useLogin,
  useNavigation,
  useShop,
} from '../../app/hub';
import type { FriendHelpState, HelpAddress } from './records';
import { Pressable, Text, Toast, createStyles, theme, useDialogs } from '../../kit';

/**
 * These names are also keys of `styles`, which `Face` looks up by `type`; a new look needs a style
 * of the same name.
 */
type Look = 'default' | 'primary' | 'disabled';

/**
 * Just the appearance, without a press handler, so that the share part and the coupon link can
 * look like the buttons.
 */
const Face = ({ type, children }: { type: Look; children: string }) => (
  <View style={[styles.face, styles[type]]}>
    <Text style={[styles.caption, type === 'primary' && styles.dark]}>{children}</Text>
  </View>
);

const FriendHelpButton = ({
  type,
  children,
  onPress,
}: {
  type: Look;
  children: string;
  onPress?(): void;
}) => (
  <Pressable
    role="button"
    name={children}
    disabled={type === 'disabled'}
    onPress={onPress}
    style={styles.button}
  >
    <Face type={type}>{children}</Face>
  </Pressable>
);

interface FriendHelpBarProps {
  address: HelpAddress;
  help: FriendHelpState;
  isSelf: boolean;
}

/** The action bar of a friend-help campaign, for its initiator or for a friend. */
export function FriendHelpBar({ address, help, isSelf }: FriendHelpBarProps) {
  return (
    <View style={styles.bar}>
      {help.timeOut && <FriendHelpButton type="disabled">来晚了活动已结束</FriendHelpButton>}
      {!help.timeOut &&
        (isSelf ? <ForInitiator {...help} /> : <ForSupporter address={address} help={help} />)}
    </View>
  );
}

function ForInitiator({ getRewards, shareData }: FriendHelpState) {
  // Once rewards are earned, sharing steps back to the outlined look and the coupon button becomes
  // the highlighted one.
  const type = getRewards ? 'default' : 'primary';
  return (
    <>
      {isWeb && !isWechat ? (
        <FriendHelpButton type={type} onPress={() => Toast.info('请使用浏览器进行分享')}>
          立即分享
        </FriendHelpButton>
      ) : (
        <Part name="Share" label="立即分享" shareData={shareData} style={styles.button}>
          <Face type={type}>立即分享</Face>
        </Part>
      )}
      {getRewards && (
        <Pressable name="查看优惠" link={linkTo('Coupons', { activeTabIndex: 1 })} style={styles.button}>
          <Face type="primary">查看优惠</Face>
        </Pressable>
      )}
    </>
  );
}

function ForSupporter({ address, help }: Omit<FriendHelpBarProps, 'isSelf'>) {
  const dispatch = useDispatch();
  const { push } = useNavigation();
  const login = useLogin();
  const myId = useShop(({ user }) => user.baseUser.id);
  // Blocks the button while a help request runs, so a second press can't send another.
  const isBusy = useEffectState('item/helpFriend').loading;
  const { alert } = useDialogs();
  const startOwn = () =>
    myId ? push('FriendHelp', { ...address, userId: myId, reloadBack: true }) : login();
  async function support() {
    if (!myId) return login();
    const payload = { ...address, helpUserId: myId };
    const hasHelped = await dispatch({ type: 'item/helpFriend', payload }).catch(alreadyReported);
    // The invitation to start an own campaign appears after a truthy answer; a declined help shows
    // no success message.
    if (hasHelped)
      alert('助力成功！', '助力成功，您也可以参与助力活动领取奖品', [
        { text: '取消', type: 'default' },
        { text: '确定', onPress: startOwn },
      ]);
  }
  return (
    <>
      <FriendHelpButton type="default" onPress={startOwn}>
        我也想发起助力
      </FriendHelpButton>
      <FriendHelpButton type={help.alreadyHelp || isBusy ? 'disabled' : 'primary'} onPress={support}>
        {help.alreadyHelp ? '已帮他助力' : '帮他助力'}
      </FriendHelpButton>
    </>
  );
}

const styles = createStyles({
  bar: { flexDirection: 'row', gap: theme.space_md, paddingHorizontal: 13, paddingVertical: 10 },
  button: { flex: 1 },
  face: { height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 22 },
  default: { borderWidth: 1, borderColor: theme.white },
  primary: { backgroundColor: theme.gold },
  disabled: { backgroundColor: 'rgba(255, 255, 255, 0.2)' },
  caption: { fontSize: theme.font_size_subtitle, fontWeight: '500', color: theme.white },
  dark: { color: theme.color_text_base },
});
