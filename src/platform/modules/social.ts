/**
 * An external app (WeChat, QQ ...) and what it supports on this phone. The login module sets only
 * `isSupportLogin`, the share module only `isSupportShare`.
 */
export interface SocialChannelInfo {
  channel: string;
  isChannelAppInstall: boolean;
  isChannelSupport: boolean;
  isSupportLogin?: boolean;
  isSupportShare?: boolean;
  /** Other channels that the same app provides. */
  subChannel?: string[];
}

/** QQ gives accessToken and openId, WeChat code, Sina accessToken, Apple all three. */
export interface SocialSignIn {
  accessToken?: string;
  openId?: string;
  code?: string;
}

export interface SocialLoginModule {
  getChannelInfo(): Promise<SocialChannelInfo[]>;
  login(request: { channel: string }): Promise<SocialSignIn>;
}

export interface ShareRequest {
  channel: string;
  shareType?: string;
  title?: string;
  content?: string;
  image?: string;
  url?: string;
}

export interface ShareModule {
  getChannelInfo(): Promise<SocialChannelInfo[]>;
  /** Rejects with a message ending in "app not install" when the channel's app is missing. */
  share(request: ShareRequest): Promise<{ success: boolean }>;
}

export interface PushAlias {
  aliasName: string;
}

/** The data of a tapped notification; `redirect` is a record or its JSON. */
export interface PushTap {
  redirect?: Record<string, unknown> | string;
}

export interface PushModule {
  /**
   * Starts the push service, and asks for the permission to notify. A tap that has started the app is reported only after
   * this.
   */
  initPush(): void;
  addAliasPromise(alias: PushAlias): Promise<unknown>;
  /** Without an argument, removes the phone's current alias. */
  deleteAliasPromise(alias?: PushAlias): Promise<unknown>;
  deleteAllAliasPromise(alias?: PushAlias): Promise<unknown>;
  forceSetAliasPromise(alias: PushAlias): Promise<unknown>;
  checkNotificationEnabled(callback: (state: { notificationEnabled: boolean }) => void): void;
}

export interface SystemNoticeModule {
  /** Android: opens the app's notification settings. */
  openSystemNoticeView(): void;
}

export interface ChatCustomer {
  c_name?: string;
  c_desc?: string;
  web_token?: string;
  c_phone?: string;
  c_email?: string;
  im_user_key?: string;
  /** The timestamp in the web plugin's signature. Defaults to now. */
  timestamp?: number;
}

/** The item that a chat is about. */
export interface ChatProduct {
  title?: string;
  url?: string;
  image?: string;
}

export type IosChatProduct = Record<
  'productImageUrl' | 'productTitle' | 'productURL' | 'productDetail',
  string
>;

/** The customer-service chat. */
export interface ChatModule {
  initUdestNativeSdk?(domain: string, appKey: string, appId: string): void;
  initUdestChat?(script: string, pluginCode: string, chatLink: string): void;
  setCustomerInfo?(customer: ChatCustomer): void;
  gotoChatPageDefault?(): void;
  gotoChatPageWithGroupId?(groupId: string, agentId: string, extra?: unknown): void;
  logoutUdeskUserAndSwitchToGuest?(): void;
  getUnReadCount?(): Promise<number>;
  setProductInfo?(product: ChatProduct | IosChatProduct): void;
  hidePanel?(): void;
  setWebPcExtra?(extra: Record<string, unknown>): void;
  setMobile?(mobile: string): void;
}
