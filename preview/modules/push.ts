/*
 * Simulates push notifications: the app's aliases, the system's on/off setting and taps from the
 * panel. Aliases live in a set created with the module, while the setting is kept by the device. A
 * tap consults neither; it brings the app to the front and then sends the event.
 */
import type { PushTap } from '../../src/platform/contracts';
import type { Simulate } from '../device';

declare module '../device' {
  interface Controls {
    /** Simulates a tap on a notification. The value is the target URL, or the notification's data as JSON. */
    tapPush: string;
    /** The system setting for the app's notifications. */
    notifications: 'on' | 'off';
  }
}

const push: Simulate = (device) => {
  const aliases = new Set<string>();
  const notifications = device.keep<'on' | 'off'>('notifications', 'on');
  const add = async ({ aliasName }: { aliasName: string }) => void aliases.add(aliasName);
  return {
    modules: {
      PushEventManager: {
        initPush() {},
        addAliasPromise: add,
        // Clears first, so the given alias ends up as the only one.
        async forceSetAliasPromise(alias) {
          aliases.clear();
          await add(alias);
        },
        // Without an alias, this removes all of them.
        deleteAliasPromise: async (alias) => void (alias ? aliases.delete(alias.aliasName) : aliases.clear()),
        deleteAllAliasPromise: async () => aliases.clear(),
        checkNotificationEnabled: (answer) => answer({ notificationEnabled: notifications.get() === 'on' }),
      },
      RNCommonNvModule: { openSystemNoticeView: () => device.leaveApp('系统通知设置') },
    },
    controls: {
      notifications: {
        row: '通知',
        run: notifications.set,
        choices: () => [
          ['on', '允许'],
          ['off', '关闭'],
        ],
        chosen: notifications.get,
      },
      tapPush: {
        row: '推送',
        label: '点击通知',
        text: '/items/111101',
        run(target) {
          // JSON stays an unparsed string, while `/items/111101` becomes `{ url: '/items/111101'
          // }`. An empty text sends a tap without a redirect.
          const redirect = target.startsWith('{') ? target : { url: target };
          const tap: PushTap = target ? { redirect } : {};
          device.backToApp();
          device.send('notification', tap);
        },
      },
    },
  };
};
export default push;
