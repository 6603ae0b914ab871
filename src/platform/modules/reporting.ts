/** Starts the SDKs that must not run before the shopper has accepted the privacy policy. */
export interface StartModule {
  autoinit?(): void;
}

export interface PackageDownload {
  forceUpdate: boolean;
  silentDownload: boolean;
  forceReDownload: boolean;
  showDownloading: boolean;
  showNotification: boolean;
  showDownloadFailed: boolean;
  directDownload: boolean;
}

export interface AppUpdateModule {
  readonly versionCode?: number;
  readonly versionName?: string;
  gotAppUpdatePager?(configure: PackageDownload, downloadUrl: string, customNotification?: unknown): void;
}

export interface RequestTiming {
  tt: string;
  url: string;
  me: string;
  st: string;
  res: string;
  req: string;
}

export interface MonitorEvent {
  eventId: string;
  eventName?: string;
  eventPageName?: string;
  extra?: unknown;
  /** Local time, as "2021/03/05 9:5:7". */
  createTime?: string;
}

export interface MonitorModule {
  /** Upload as data comes, on any network. */
  readonly REAL_TIME?: string | number;
  /** Upload as data comes, on Wi-Fi only. */
  readonly REAL_TIME_WIFI?: string | number;
  init(key: string, mode: string | number | undefined, collector: string): void;
  pageLoadTime(page: string, milliseconds: string): void;
  sendRequest(timing: RequestTiming): void;
  onPageStart(page: string, extra?: object): void;
  onPageEnd(page: string): void;
  event(event: object): void;
  onCusEvent(event: MonitorEvent): void;
  onError(error: object): void;
  onSignIn(user: string): void;
  /** iOS only. */
  setErrorLog?(log: unknown): void;
}

/** Counts events and pages. */
export interface CountingModule {
  onEvent(event: { eventId?: string; args?: Record<string, unknown> }): void;
  onPageStart(path: string): void;
  onPageEnd(path: string): void;
}

export interface AnalyticsModule {
  init(options: { server_url: string }): void;
  track(eventId: string, properties: Record<string, unknown>): void;
}
