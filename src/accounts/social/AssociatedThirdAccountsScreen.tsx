/*
 * Lists provider accounts, one row for each, with a button that links or unlinks it. Rows come
 * from two sources: the providers this phone can use, looked up once on mounting, and the accounts
 * that the store holds as bound. Both actions pass through `run`, which notes the row being
 * changed, and end in a dispatched effect. The screen does not edit the account list itself.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import {
  alreadyReported,
  Pending,
  useDispatch,
  useEffectState,
  useOneAtATime,
  useReload,
  useShop,
} from '../../app/hub';
import { BasePage, Button, Svg, Text, createStyles, theme, useDialogs } from '../../kit';
import { isAnswered, presets, signInWith, usableChannels } from './channels';

type Preset = (typeof presets)[number];

/** The social accounts linked to this user's account. */
export default function AssociatedThirdAccountsScreen() {
  const dispatch = useDispatch();
  const reload = useReload();
  const accounts = useShop((state) => state.user.socialInfo);
  const { loading } = useEffectState('user/getUserSocialInfo');
  const { confirm } = useDialogs();
  // Empty until the lookup resolves, so at first just the bound accounts have rows.
  const [usable, setUsable] = useState<readonly Preset[]>([]);
  const { isBusy, oneAtATime } = useOneAtATime();
  // Not cleared after an action, so it means something only together with `isBusy`.
  const [changed, setChanged] = useState<Preset>();
  useEffect(() => void usableChannels().then(setUsable), []);

  const isBound = ({ channel }: Preset) => !!accounts?.some((one) => one.channel === channel && one.bound);
  // Unbinding works on any phone; binding needs the provider's app.
  const rows = presets.filter((preset) => usable.includes(preset) || isBound(preset));

  const run = oneAtATime(async (preset: Preset, step: () => Promise<unknown>) => {
    setChanged(preset);
    await step();
  });
  const bind = (preset: Preset) =>
    run(preset, async () => {
      // Kept apart from `binding`, because `isAnswered` has to watch the provider's answer alone
      // and not the server call after it.
      const signIn = signInWith(preset);
      // A cancelled sign-in gives undefined and skips the dispatch. The chain is started before
      // any waiting, so an answer that comes late can still bind the account.
      const binding = signIn
        .then(
          (authInfo) =>
            authInfo &&
            dispatch({ type: 'user/bindSocialAccount', payload: { channel: preset.channel, authInfo } }),
        )
        .catch(alreadyReported);
      // If the shopper returns without an answer, `isAnswered` gives false after three seconds and
      // the row is released. Otherwise the row stays busy until the binding has settled.
      if (await isAnswered(signIn)) await binding;
    });
  const askToUnbind = async (preset: Preset) => {
    const { channel, name } = preset;
    // The question is asked outside `run`, so that an open dialog does not count as a running
    // change.
    if (await confirm('提示', `解绑${name}账号后将无法继续使用它登录“Norvel书店网上商城”`))
      run(preset, () => dispatch({ type: 'user/unbindSocialAccount', payload: { channel } }));
  };

  return (
    <BasePage title="账号绑定" handleRefresh={reload}>
      <Pending effect="user/getUserSocialInfo" kept>
        {accounts && (
          <View style={styles.card}>
            {rows.map((preset, at) => {
              const bound = isBound(preset);
              return (
                <View key={preset.channel} style={[styles.row, at > 0 && styles.line]}>
                  <Svg type={preset.icon} size={28} />
                  <Text style={styles.name}>{preset.name}</Text>
                  <Button
                    size="small"
                    type={bound ? 'default' : 'ghost'}
                    name={`${bound ? '解绑' : '绑定'}${preset.name}`}
                    disabled={loading}
                    loading={isBusy && changed === preset}
                    onClick={() => (bound ? askToUnbind(preset) : bind(preset))}
                  >
                    {bound ? '解绑' : '绑定'}
                  </Button>
                </View>
              );
            })}
          </View>
        )}
      </Pending>
      {accounts && (
        <Text kind="note" style={styles.explanation}>
          账号绑定后，可使用第三方账号快速登录“Norvel书店网上商城”
        </Text>
      )}
    </BasePage>
  );
}

const styles = createStyles({
  card: {
    margin: theme.space_md,
    marginBottom: 0,
    borderRadius: theme.radius_md,
    backgroundColor: theme.white,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space_md,
    height: 56,
    marginHorizontal: theme.space_md,
  },
  line: { borderTopWidth: 1, borderTopColor: theme.border_color_base },
  name: { flex: 1, fontSize: theme.font_size_heading },
  explanation: { paddingHorizontal: theme.space_xl, paddingVertical: theme.space_md },
});
