/** Events of the shell's own views, by view. Others can't be sent to the app. */
const events: Record<string, string[]> = {
  AliyunVideoView: [
    'onBackClick',
    'onFirstFrame',
    'onCompletion',
    'onPlayProgress',
    'onAuthFetchError',
    'onScreenLock',
    'onFullScreenChanged',
  ],
  AliyunVideoTipView: ['onErrorTip', 'onBufferTip', 'onPrepareTip', 'onHideAllTips'],
  CodeCamera: ['onReadCode'],
  PLVCorePlayerView: ['onNotificationPost'],
};

const describe = (name: string) => ({
  NativeProps: {},
  directEventTypes: Object.fromEntries(
    (events[name] ?? []).map((handler) => [handler.replace(/^on/, 'top'), { registrationName: handler }]),
  ),
  /** React Native fills this in from the props above; here a view takes every prop that the app gives it. */
  set validAttributes(known: object) {
    const all = new Proxy(known, { get: (target, prop) => Reflect.get(target, prop) ?? true });
    Object.defineProperty(this, 'validAttributes', { value: all });
  },
});

const settings = /^(ViewManagerNames|LazyViewManagersEnabled|generic\w+)$/;

/**
 * React Native asks here for the description of each view that the shell draws itself. Every name is one. Each phone
 * has its own descriptions, since React Native writes into them.
 */
export const createShellViews = () =>
  new Proxy<Record<string, object>>(
    {},
    {
      get(known, name) {
        if (typeof name === 'symbol' || settings.test(name)) return undefined;
        return (known[name] ??= describe(name));
      },
    },
  );
