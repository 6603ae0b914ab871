// Every host, key and account of a deployment. The build passes its variables in as SHOP_SETTINGS.
// This file has no imports, so that the build itself can load it.

export const environmentIds = ['local', 'dev', 'test', 'prepub', 'production'] as const;
export type EnvId = (typeof environmentIds)[number];

/** Each variable's default for a local run, where every environment is the server on this machine. */
const localValues = {
  /** Which environment the mobile site belongs to. `local` needs no other variable. */
  SHOP_ENVIRONMENT: 'local',

  // Hosts by environment, as "test=m.test.example,production=m.example". An environment left out uses production's.
  SHOP_API_HOSTS: 'production=localhost:8080',
  SHOP_MALL_HOSTS: 'production=localhost:8080',
  SHOP_EBOOK_HOSTS: 'production=localhost:8080',
  /** More of the brand's own hosts, separated by commas. Links to them and to their subdomains are inner. */
  SHOP_INNER_HOSTS: 'localhost',

  /** The image service's first host. It must contain a 1, which is replaced by 2 to 9 for the other hosts. */
  SHOP_IMAGE_HOST: 'img1.example',
  SHOP_IMAGE_TEST_HOST: 'img-test.example',
  SHOP_PLACEHOLDER_PICTURE: '/brand/placeholder.svg',
  SHOP_SHARE_PICTURE: '/brand/logo.svg',
  SHOP_TOUCH_ICON: '/brand/logo.svg',
  SHOP_BRAND_PICTURE: '/brand/logo.svg',
  SHOP_HOST_PICTURE: '/brand/person.svg',
  SHOP_COVER_PICTURE: '/brand/cover.svg',

  SHOP_HOTLINE: '400-000-0000',
  SHOP_APP_STORE_HOST: 'apps.example',
  SHOP_APP_STORE_ID: '0',

  /** Hosts of the partner education service, separated by commas; the first one has the student login page. */
  SHOP_PARTNER_HOSTS: 'learning.example',
  /** Scheme and host of the parcel-tracking service's courier logos. */
  SHOP_COURIER_LOGOS: '/picture/couriers',

  SHOP_CHAT_DOMAIN: '',
  SHOP_CHAT_APP_KEY: '',
  SHOP_CHAT_APP_ID: '',
  SHOP_CHAT_PLUGIN_SCRIPT: '/chat/plugin.js',
  SHOP_CHAT_PLUGIN_CODE: 'standin1',
  SHOP_CHAT_LINK: '/chat',
  /** Not a secret: the mobile site signs the chat customer in the browser, so this key is in its scripts. */
  SHOP_CHAT_USER_KEY: '00112233445566778899aabbccddeeff',

  /** WeChat's script for pages that are opened inside WeChat. */
  SHOP_WECHAT_SCRIPT: '/wechat/sdk.js',

  SHOP_LIVE_ACCOUNT: '',
  SHOP_LIVE_APP_ID: '',
  SHOP_LIVE_APP_SECRET: '',

  /** Where the analytics SDK sends its events. */
  SHOP_ANALYTICS_SERVER: '',

  // For the phones' request signing, which is turned off. A build doesn't need these.
  /** The account service's `/oauth/token`, over HTTPS. */
  SHOP_SIGN_URL: '',
  SHOP_SIGN_ID: '',
  SHOP_SIGN_SECRET: '',
};

export type SettingName = keyof typeof localValues;
export type SettingValues = { [name in SettingName]?: string };
const names = Object.keys(localValues) as SettingName[];

// A build passes in all values, so that its scripts don't carry the defaults, too.
declare const SHOP_SETTINGS: SettingValues | undefined;
const given: SettingValues = typeof SHOP_SETTINGS === 'undefined' ? localValues : SHOP_SETTINGS;

/** Picks the settings out of the build's environment variables. */
export const settingsFrom = (variables: Record<string, string | undefined>): SettingValues =>
  Object.fromEntries(names.flatMap((name) => (variables[name] ? [[name, variables[name]]] : [])));

const isEnvironment = (id: string): id is EnvId => (environmentIds as readonly string[]).includes(id);

const pairs = (text: string): Partial<Record<EnvId, string>> =>
  Object.fromEntries(
    text
      .split(',')
      .map((pair) => pair.trim().split('='))
      .filter(([id, host]) => isEnvironment(id ?? '') && host),
  );

/** The settings that are missing for a real environment, which must fail the build. A local build needs none. */
export function missingSettings(values: SettingValues): SettingName[] {
  const environment = values.SHOP_ENVIRONMENT ?? 'local';
  if (environment === 'local') return [];
  return names.filter((name) => {
    if (name === 'SHOP_ENVIRONMENT') return !isEnvironment(environment);
    if (name.startsWith('SHOP_SIGN_')) return false;
    return name.endsWith('_HOSTS') && localValues[name].includes('=')
      ? !pairs(values[name] ?? '').production
      : !values[name];
  });
}

/** Secrets that only the phones need. They are left out of the mobile site, whose scripts are public. */
const phoneSecrets: readonly SettingName[] = [
  'SHOP_CHAT_DOMAIN',
  'SHOP_CHAT_APP_KEY',
  'SHOP_CHAT_APP_ID',
  'SHOP_LIVE_APP_SECRET',
  'SHOP_SIGN_ID',
  'SHOP_SIGN_SECRET',
];
export const publicSettings = (values: SettingValues): SettingValues =>
  Object.fromEntries(Object.entries(values).filter(([name]) => !phoneSecrets.includes(name as SettingName)));

/** The settings that a build passes in as SHOP_SETTINGS. Throws if a real environment lacks any. */
export function buildSettings(variables: Record<string, string | undefined>): SettingValues {
  const values = settingsFrom(variables);
  const missing = missingSettings(values);
  if (missing.length > 0) throw new Error(`Settings missing in this build: ${missing.join(', ')}`);
  return { ...localValues, ...values };
}

const text = (name: SettingName) => given[name] ?? '';
const list = (name: SettingName) =>
  text(name)
    .split(',')
    .map((entry) => entry.trim())
    .filter(Boolean);

export const settings = {
  environment: text('SHOP_ENVIRONMENT') as EnvId,
  apiHosts: pairs(text('SHOP_API_HOSTS')),
  mallHosts: pairs(text('SHOP_MALL_HOSTS')),
  ebookHosts: pairs(text('SHOP_EBOOK_HOSTS')),
  innerHosts: list('SHOP_INNER_HOSTS'),
  imageHost: text('SHOP_IMAGE_HOST'),
  imageTestHost: text('SHOP_IMAGE_TEST_HOST'),
  placeholderPicture: text('SHOP_PLACEHOLDER_PICTURE'),
  sharePicture: text('SHOP_SHARE_PICTURE'),
  touchIcon: text('SHOP_TOUCH_ICON'),
  brandPicture: text('SHOP_BRAND_PICTURE'),
  hostPicture: text('SHOP_HOST_PICTURE'),
  coverPicture: text('SHOP_COVER_PICTURE'),
  hotline: text('SHOP_HOTLINE'),
  appStoreHost: text('SHOP_APP_STORE_HOST'),
  appStoreId: text('SHOP_APP_STORE_ID'),
  partnerHosts: list('SHOP_PARTNER_HOSTS'),
  courierLogoHost: text('SHOP_COURIER_LOGOS'),
  chat: {
    domain: text('SHOP_CHAT_DOMAIN'),
    appKey: text('SHOP_CHAT_APP_KEY'),
    appId: text('SHOP_CHAT_APP_ID'),
    pluginScript: text('SHOP_CHAT_PLUGIN_SCRIPT'),
    pluginCode: text('SHOP_CHAT_PLUGIN_CODE'),
    link: text('SHOP_CHAT_LINK'),
    userKey: text('SHOP_CHAT_USER_KEY'),
  },
  wechatScript: text('SHOP_WECHAT_SCRIPT'),
  live: {
    account: text('SHOP_LIVE_ACCOUNT'),
    appId: text('SHOP_LIVE_APP_ID'),
    appSecret: text('SHOP_LIVE_APP_SECRET'),
  },
  analyticsServer: text('SHOP_ANALYTICS_SERVER'),
};

export const signingSettings = () => ({
  tokenUrl: text('SHOP_SIGN_URL'),
  credentials: { client_id: text('SHOP_SIGN_ID'), client_secret: text('SHOP_SIGN_SECRET') },
});
