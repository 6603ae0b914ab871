import type { AppConfig, HotWords, SplashAd } from '../../src/app/common/records';
import { settings } from '../../src/base/settings';
import { lookUp } from '../core/lists';
import { defineRoutes } from '../core/router';
import { partnerAddress } from '../pages/routes';
import { changedConfig } from '../stand-in/routes';

/** The external hosts that the app may open: partners and public bodies. */
const safeHosts = [
  'gov.cn',
  'nlc.cn',
  'xuexi.cn',
  'alipay.com',
  'weixin.qq.com',
  'kuaidi100.com',
  'apple.com',
  'norvel.cn',
  ...settings.partnerHosts,
];

function isSafeLink(target: string, ownHost = ''): boolean {
  let url: URL;
  try {
    url = new URL(target);
  } catch {
    return false;
  }
  if (!/^https?:$/.test(url.protocol) || url.username || url.password) return false;
  return url.host === ownHost || safeHosts.some((host) => `.${url.hostname}`.endsWith(`.${host}`));
}

const hotWords = {
  home: [
    '红楼梦',
    '唐诗三百首',
    '鲁迅',
    '世界名著',
    '史记',
    '宋词',
    '朱自清散文',
    '茶具',
    '拼图',
    '儿童文学',
  ],
  ebookChannel: ['聊斋志异', '福尔摩斯', '战争与和平', '浮生六记', '资治通鉴', '徐志摩', '简·爱', '山海经'],
  course: ['古诗词', '书法入门', '国画', '论语', '世界文学史', '茶道', '声律启蒙'],
};
/** The popular search words that open a page instead of a search. */
const linkedWords: Record<string, string> = {
  世界名著: '/activity/world-classics',
  儿童文学: '/activity/children',
};

export const routes = defineRoutes({
  'GET /api/app/config': (call): AppConfig => ({
    version: null,
    monitor: { velmoraKey: 'stand-in', taCollectUrl: `//${call.req.headers.host}/api/_stand-in/monitor` },
    disableForum: false,
    disableThirdLogin: false,
    enableHomeFillGray: false,
    enableGoldCard: partnerAddress(call) !== '',
    goldCardUrl: partnerAddress(call),
    ebookHref: '/e-book',
    openApiUrl: '',
    ...changedConfig(call),
  }),
  'GET /api/misc/app/version/checkNewVersion': (call) => (changedConfig(call) as AppConfig).version,
  'POST /api/_stand-in/monitor': () => null,
  'GET /api/converter/app/outer-url': (call) => isSafeLink(call.query.target ?? '', call.req.headers.host),
  'GET /api/misc/app/img/findImg': (): SplashAd => ({
    imageUrl: '/picture/splash/reading.png',
    linkUrl: '/activity/world-classics',
    extra: { backgroundColor: 'F3ECDD' },
  }),
  'GET /api/misc/app/img/findWords': (call): HotWords => {
    const type = lookUp({ 2: 'ebookChannel', 3: 'course' } as const, call.query.clientType) ?? 'home';
    const words = hotWords[type].slice(0, Number(call.query.size) || 10);
    return {
      hotWords: words,
      defaultWord: words[0]!,
      hotWordsObjs: words.map((key) => ({ key, linkUrl: linkedWords[key] ?? '' })),
    };
  },
});
