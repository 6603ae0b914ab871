import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { isAndroid, isIOS, openUrlSafely } from '../../app/hub';
import { Badge, BasePage, List, Text, createStyles, shieldTaps, theme } from '../../kit';
import { onAppActivity } from '../../platform/app-state';
import { native } from '../../platform/native';
import { Panel, Panels } from '../Panel';

function openSystemSettings() {
  shieldTaps();
  if (isIOS) void openUrlSafely('app-settings:');
  if (isAndroid) void native('RNCommonNvModule').call('openSystemNoticeView');
}

/** Push is a system setting: this page only shows its state and links to the system settings. */
export default function PushSettingScreen() {
  const [isEnabled, setEnabled] = useState(false);
  useEffect(() => {
    const check = () =>
      void native('PushEventManager').call('checkNotificationEnabled', (state) =>
        setEnabled(state.notificationEnabled),
      );
    check();
    return onAppActivity((activity) => activity === 'active' && check());
  }, []);
  const state = (
    <View style={styles.state}>
      <Text style={styles.text}>{isEnabled ? '已开启' : '未开启,去“设置”修改'}</Text>
      {!isEnabled && <Badge dot />}
    </View>
  );
  return (
    <BasePage title="消息设置">
      <Panels>
        <Panel>
          <List.Item arrow="horizontal" extra={state} onClick={openSystemSettings}>
            消息通知
          </List.Item>
        </Panel>
      </Panels>
    </BasePage>
  );
}

const styles = createStyles({
  state: { flexDirection: 'row', alignItems: 'center', gap: theme.space_xs },
  text: { color: theme.gray },
});
