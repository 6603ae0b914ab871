export interface EnvironmentEntry {
  id: string;
  name: string;
  default?: boolean;
}

export interface EnvironmentSwitchModule {
  readonly CURRENT_ENV?: string;
  config(environments: EnvironmentEntry[]): void;
}

export interface AppInfoModule {
  readonly DefaultChannelCode?: string;
  /** The distribution channel's name. */
  readonly DefaultChannelValue?: string;
  readonly DevId?: string;
  /** The version code. */
  readonly AppVersion?: string;
  readonly AppVersionName?: string;
  /** The serial number. */
  readonly SN?: string;
  getDeviceId?(): Promise<string>;
  getSerialNumber?(): Promise<string>;
  isAccessibilityEnabled?(): Promise<boolean>;
  openSettings?(): void;
}

export type ConnectionType = 'unknown' | 'none' | 'wifi' | 'WIFI' | 'ETHERNET' | 'ethernet' | 'cellular';

export interface NetworkState {
  isConnected: boolean;
  type: ConnectionType;
}

export interface NetworkModule {
  getCurrentState(): Promise<NetworkState>;
}

export interface CookieRecord {
  name: string;
  value: string;
  origin: string;
  domain: string;
  path: string;
  /** ISO text. */
  expiration: string;
}

/** The cookie jar that the device's own HTTP client uses. */
export interface CookieStoreModule {
  get(origin: string): Promise<Record<string, string>>;
  clearByName(name: string): Promise<void>;
  set(cookie: CookieRecord): Promise<void>;
  /** `text` reads like a Set-Cookie header. */
  setFromResponse(origin: string, text: string): Promise<void>;
}

export interface LaunchScreenModule {
  hide(): void;
}

export interface CacheModule {
  /** Bytes. */
  getCacheSize(): Promise<number>;
  clearCache(): Promise<void>;
}

export interface ClipboardModule {
  getString(): Promise<string>;
  setString(text: string): void;
}

export interface FileInfo {
  path: string;
  size: number;
  /** Milliseconds. */
  modified: number;
  isDirectory: boolean;
}

export interface TransferOptions {
  jobId: number;
  fromUrl: string;
  toFile: string;
  headers: Record<string, string>;
}

export interface TransferResult {
  jobId: number;
  statusCode: number;
  bytesWritten: number;
}

export interface TransferBegin {
  jobId: number;
  statusCode: number;
  contentLength: number;
  headers: Record<string, string>;
}

export interface TransferProgress {
  jobId: number;
  bytesWritten: number;
  contentLength: number;
}

/** Paths are plain, without "file://". */
export interface FileSystemModule {
  readonly MainBundlePath?: string;
  readonly ExternalDirectoryPath?: string;
  readonly ExternalStorageDirectoryPath?: string;
  readonly DocumentDirectoryPath?: string;
  readonly LibraryDirectoryPath?: string;
  exists(path: string): Promise<boolean>;
  stat(path: string): Promise<FileInfo>;
  /** Also removes a folder with its contents. */
  unlink(path: string): Promise<void>;
  moveFile(from: string, to: string): Promise<void>;
  copyFile(from: string, to: string): Promise<void>;
  /**
   * Writes the response body to `toFile`: appends for status 206, overwrites for 200, and writes nothing
   * otherwise. Rejects with a `code` if the transfer is interrupted or stopped, "E416" if the server can't
   * serve the range. The partial file is kept.
   */
  download(options: TransferOptions): Promise<TransferResult>;
  /** After it returns, the job writes nothing more. */
  stopDownload(jobId: number): void;
}

/** A view that shows its children in greyscale while `gray` is set. It wraps the home page. */
export interface GrayFilterProps {
  gray: boolean;
}
