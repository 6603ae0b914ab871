// The modules and views that React Native and the five linked packages provide (docs/native-shell.md). The
// test bench offers only these and those that `contracts.ts` declares.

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
