/*
 * Shows the sign-in icons and a help link, and turns a tap on an icon into a login: consent first,
 * then the provider's own sign-in, then the `user/thirdLogin` effect, whose outcome goes to the
 * parent through `onAnswer`. The component keeps just the list of usable providers; what follows a
 * login is up to the parent.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { alreadyReported, useDispatch } from '../../app/hub';
import { createStyles, Pressable, safeBottom, Svg, Text, theme, Toast, useDialogs } from '../../kit';
import { checkConsent } from '../login/Consent';
import type { SocialLoginOutcome } from '../records';
import { signInWith, usableChannels } from './channels';

/**
 * Derived from the function's result, since the preset type itself is not exported.
 */
type Channels = Awaited<ReturnType<typeof usableChannels>>;

/**
 * Tells users of the partner app to bind their phone number there first, so that phone login here
 * reaches the same account.
 */
const PartnerExplanation = () => (
  <Text style={styles.words}>
    请在“学习强国”App内的“<Text style={styles.strong}>Norvel书店网上书城</Text>
    ”里完成手机号绑定，再返回这里，用手机号<Text style={styles.strong}>快捷登录</Text>。{'\n\n'}
    <Text kind="note">以保证您账号一致，以及账号中的优惠券和订单一致。</Text>
  </Text>
);

interface ThirdLoginProps {
  /**
   * Checked at the tap, so the icons show even before the user has agreed.
   */
  agreed: boolean;
  /**
   * Not called when the sign-in is cancelled or fails, so the parent must not count on it.
   */
  onAnswer: (outcome: SocialLoginOutcome) => void;
}

/** Third-party login: one icon for each provider that this phone can use. */
export function ThirdLogin({ agreed, onAnswer }: ThirdLoginProps) {
  const dispatch = useDispatch();
  const { alert } = useDialogs();
  // While this is empty, the divider and the icons are left out, but the partner link still shows.
  const [channels, setChannels] = useState<Channels>([]);
  useEffect(() => void usableChannels().then(setChannels), []);

  const start = async (preset: Channels[number]) => {
    if (!checkConsent(agreed)) return;
    const endWait = Toast.loading('正在跳转中', 5);
    try {
      const user = await signInWith(preset);
      // Undefined stands for a cancelled sign-in or a login that changed meanwhile; neither is
      // sent to the server.
      if (user)
        onAnswer(await dispatch({ type: 'user/thirdLogin', payload: { user, channel: preset.channel } }));
    } catch (failure) {
      alreadyReported(failure);
    } finally {
      // Runs after success, cancellation and failure alike, so the loading message does not
      // outlast the attempt.
      endWait();
    }
  };

  return (
    <View style={styles.block}>
      {channels.length > 0 && (
        <>
          <View style={styles.divider}>
            <View style={styles.line} />
            <Text kind="note">其他登录方式</Text>
            <View style={styles.line} />
          </View>
          <View style={styles.channels}>
            {channels.map((preset) => (
              <Pressable
                key={preset.channel}
                role="button"
                name={`${preset.name}登录`}
                onPress={() => void start(preset)}
              >
                <Svg type={preset.icon} size={44} />
              </Pressable>
            ))}
          </View>
        </>
      )}
      <Pressable
        role="button"
        name="学习强国用户请点击这里"
        onPress={() => alert('提示', <PartnerExplanation />)}
        style={styles.partner}
      >
        <Svg type="introInfo" size={14} color={theme.color_text_secondary} />
        <Text kind="note">学习强国用户请点击这里</Text>
      </Pressable>
    </View>
  );
}

const styles = createStyles({
  block: { paddingHorizontal: theme.space_md, paddingBottom: theme.space_md, marginBottom: safeBottom },
  divider: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space_md,
    marginTop: theme.space_lg,
  },
  line: { flex: 1, height: 1, backgroundColor: theme.border_color_base },
  channels: { flexDirection: 'row', justifyContent: 'space-evenly', paddingVertical: theme.space_lg },
  partner: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: theme.space_xs,
    height: 32,
  },
  words: { fontSize: theme.font_size_heading },
  strong: { fontWeight: '600' },
});
