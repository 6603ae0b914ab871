// What a shell has without writing it: the modules and views of React Native and of the five linked packages
// (docs/native-shell.md). The bench offers these and what `contracts.ts` declares, and nothing else.

const words = (text: string) => new Set(text.trim().split(/\s+/));

export const builtInModules = words(`
  AccessibilityInfo AccessibilityManager AppState Appearance BlobModule DeviceEventManager DeviceInfo ExceptionsManager
  FileReaderModule I18nManager ImageLoader IntentAndroid KeyboardObserver LinkingManager ModalManager NativeAnimatedModule
  NativeAnimatedTurboModule NativeDOMCxx NativeIdleCallbacksCxx NativeMicrotasksCxx NativePerformanceCxx
  NativeReactNativeFeatureFlagsCxx Networking PermissionsAndroid PlatformConstants SettingsManager SoundManager SourceCode
  StatusBarManager ToastAndroid WebSocketModule

  RNAsyncStorage RNCSafeAreaContext RNCWebViewModule RNSModule RNSVGRenderableModule RNSVGSvgViewModule
`);

const reactNativeViews = words(`
  RCTView RCTText RCTRawText RCTVirtualText RCTSelectableText RCTImageView RCTModalHostView RCTScrollView

  AndroidHorizontalScrollContentView AndroidHorizontalScrollView AndroidProgressBar AndroidSwipeRefreshLayout
  AndroidSwitch AndroidTextInput

  RCTActivityIndicatorView RCTMultilineTextInputView RCTRefreshControl RCTScrollContentView RCTSinglelineTextInputView
  RCTSwitch
`);
const packageViews = /^(RNCSafeArea(Provider|View)$|RNCWebView$|RNSScreen|RNSVG)/;

export const isBuiltInView = (name: string) => reactNativeViews.has(name) || packageViews.test(name);
