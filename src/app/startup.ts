import { appScheme } from '../base/constants';
import { settings } from '../base/settings';
import { getDeviceId } from '../platform/app-info';
import { isAndroid, isWeb } from '../platform/flags';
import { native } from '../platform/native';
import { setDeviceId } from './http/init';
import { untilAnswered } from './loading/until-answered';
import { Monitor } from './monitor/monitor';
import type { NavigationAction } from './navigation/types';
import { openPush } from './push-tap';
import { DynamicModules } from './registry';
import type { Dispatch } from './store/model';
import { hasAgreed } from './tracking/consent';
import { versionArgs } from './update/version-args';

interface StartupOptions {
  dispatch: Dispatch;
  /** Opens the target of a tapped notification. */
  open: (action: NavigationAction) => void;
  /** Registers the models that wait for consent. */
  privacyPassInit: () => void;
}

let options: StartupOptions | undefined;
/** Stores the startup's dependencies. Must be called before `startupInit`. */
export const prepareStartup = (given: StartupOptions) => {
  options = given;
};

let done = false;

/**
 * Starts everything that collects data or uses an outside service. Runs once per process, after the user has
 * agreed.
 */
export async function startupInit() {
  if (!(await hasAgreed()) || done || !options) return;
  done = true;
  options.privacyPassInit();
  const { dispatch } = options;
  untilAnswered(() => configure(dispatch));
  if (!isWeb) startServices(options.open);
}

/** Loads the feature switches, the update offer and the monitor's URL. Nothing waits for them. */
async function configure(dispatch: Dispatch) {
  const payload = { versionArgs: versionArgs() };
  const config = await dispatch({ type: 'common/getConfigApp', payload });
  if (!isWeb) Monitor.initConfig(config.monitor);
}

function startServices(open: StartupOptions['open']) {
  const { live, analyticsServer } = settings;
  void native('RNInitModule').call('autoinit');
  void native('SensorsAnalytics').call('init', { server_url: analyticsServer });
  getDeviceId().then(setDeviceId, (error: unknown) => console.log('[startup]', error));

  const push = native('PushEventManager');
  // Before the start, which reports the notification that has opened the app: iOS drops what nobody listens to.
  push.on('notification', (tap) => openPush(tap, open));
  void push.call('initPush');

  const player = native('MusicManager');
  void player.call('setAutoPlay', true);
  // A tap on the player's notification reaches the app as this link.
  void player.call('notifitionOnClickJumpUrl', `${appScheme}/LessonAudioPlay`);
  void native('PLVManagerModule').call('initPLV', live.account, live.appId, live.appSecret);
  if (isAndroid) void native('RnAliDownLoadModule').call('initConfigure');

  void DynamicModules.loadModule('CustomerChat').then(
    (chat) => chat.start(),
    (error: unknown) => console.log('[startup]', error),
  );
}
