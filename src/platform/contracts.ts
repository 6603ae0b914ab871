// The native shell's interface: modules (constants as properties, operations as methods), their events, and
// views. A phone's shell implements them under the same names (docs/native-shell.md); preview/ simulates
// them.
import type {
  CodeCameraModule,
  CodeCameraProps,
  ImagePickerModule,
  LocationModule,
  PlaceModule,
} from './modules/capture';
import type {
  LiveModule,
  LiveViewCommands,
  LiveViewProps,
  MediaDownloadEvents,
  MediaDownloadModule,
  MusicEvents,
  MusicModule,
  PlainVideoViewProps,
  PlayerAuthorisationModule,
  VideoTipViewCommands,
  VideoTipViewProps,
  VideoViewCommands,
  VideoViewProps,
} from './modules/media';
import type { PayModule, PurchaseModule, UnionPayModule } from './modules/payment';
import type { ReaderModule, ReaderViewCommands, ReaderViewProps, ScreenModule } from './modules/reading';
import type {
  AnalyticsModule,
  AppUpdateModule,
  CountingModule,
  MonitorModule,
  StartModule,
} from './modules/reporting';
import type {
  AppInfoModule,
  CacheModule,
  ClipboardModule,
  CookieStoreModule,
  EnvironmentEntry,
  EnvironmentSwitchModule,
  FileSystemModule,
  GrayFilterProps,
  LaunchScreenModule,
  NetworkModule,
  NetworkState,
  TransferBegin,
  TransferProgress,
} from './modules/shell';
import type {
  ChatModule,
  PushModule,
  PushTap,
  ShareModule,
  SocialLoginModule,
  SystemNoticeModule,
} from './modules/social';

export type * from './modules/capture';
export type * from './modules/media';
export type * from './modules/payment';
export type * from './modules/reading';
export type * from './modules/reporting';
export type * from './modules/shell';
export type * from './modules/social';

export interface NativeContracts {
  ESManager: EnvironmentSwitchModule;
  QAVOAppInfoNoPromissModule: AppInfoModule;
  NetworkObserver: NetworkModule;
  CookieStore: CookieStoreModule;
  LaunchScreen: LaunchScreenModule;
  CacheManager: CacheModule;
  Clipboard: ClipboardModule;
  FileSystem: FileSystemModule;

  RNInitModule: StartModule;
  QAVOAppUpdateModule: AppUpdateModule;
  RNMonitor: MonitorModule;
  RNUMengManager: CountingModule;
  SensorsAnalytics: AnalyticsModule;

  SocialLoginModule: SocialLoginModule;
  SocialShareModule: ShareModule;
  PushEventManager: PushModule;
  RNCommonNvModule: SystemNoticeModule;
  QAVOUDeskClientSingleModule: ChatModule;

  RNPayBridgeModule: PayModule;
  CPPayModule: UnionPayModule;
  IAP: PurchaseModule;

  CodeCameraManager: CodeCameraModule;
  ImagePickerManager: ImagePickerModule;
  LocationObserver: LocationModule;
  PlaceService: PlaceModule;

  AuthRequestConfigureModule: PlayerAuthorisationModule;
  MusicManager: MusicModule;
  RnAliDownLoadModule: MediaDownloadModule;
  PLVManagerModule: LiveModule;
  Reader: ReaderModule;
  RNScreen: ScreenModule;
}

/** The events that each module emits: event name → payload. */
export interface NativeEvents {
  ESManager: { envswitch: EnvironmentEntry };
  NetworkObserver: { networkStateDidChange: NetworkState };
  FileSystem: { downloadBegin: TransferBegin; downloadProgress: TransferProgress };
  PushEventManager: { notification: PushTap };
  MusicManager: MusicEvents;
  RnAliDownLoadModule: MediaDownloadEvents;
}

/** The `Props` named `on…` are the view's events. Every view also takes React Native's `ViewProps`. */
interface ViewContract<Props, Commands = Record<never, never>> {
  props: Omit<Props, `on${string}`>;
  events: Pick<Props, keyof Props & `on${string}`>;
  commands: Commands;
}

/** The shell's native views, by their registered names. */
export interface NativeViews {
  /** Android only. */
  FilterViewManager: ViewContract<GrayFilterProps>;
  /** iOS only. */
  FilterIOSView: ViewContract<GrayFilterProps>;
  CodeCamera: ViewContract<CodeCameraProps>;
  PlainVideoView: ViewContract<PlainVideoViewProps>;
  AliyunVideoView: ViewContract<VideoViewProps, VideoViewCommands>;
  AliyunVideoTipView: ViewContract<VideoTipViewProps, VideoTipViewCommands>;
  PLVCorePlayerView: ViewContract<LiveViewProps, LiveViewCommands>;
  RCTReaderView: ViewContract<ReaderViewProps, ReaderViewCommands>;
}
