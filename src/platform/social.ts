/** The external apps that a user signs in with or shares to. */
export const SocialChannel = {
  CHANNEL_WECHAT: 'wechat',
  CHANNEL_WECHAT_CIRCLE: 'wechat_circle',
  CHANNEL_SINA: 'sina',
  CHANNEL_QQ: 'qq',
  CHANNEL_QZONE: 'qzone',
  CHANNEL_FACEBOOK: 'facebook',
  CHANNEL_TWITTER: 'twitter',
  CHANNEL_GOOGLE: 'google',
  CHANNEL_APPLE: 'apple',
  CHANNEL_DINGTALK: 'dingtalk',
  CHANNEL_PHONE: 'phone',
} as const;

/** The result codes of a sign-in, a share or a payment by another app. */
export const SocialResultCode = {
  SUCCESS: '0',
  UNKNOWN_ERROR: '10000',
  APP_NOT_INSTALL: '10001',
  NOT_SUPPORT: '10002',
  NOT_INIT: '10003',
  USER_CANCEL: '10004',
  FAILED: '10005',
  CHANNEL_NOT_FOUND: '10006',
  ARGUMENT_ERROR: '10007',
  OAUTH_ERROR: '10008',
} as const;
