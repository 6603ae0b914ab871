import type { CouponOffer } from '../../trade/records';
import type { Act, ModelOf } from '../store/model';

/** One coupon activity, or several that are received together. */
export type ActivityIds = string | number | readonly (string | number)[];

export interface AppVersionInfo {
  desc: string;
  forcedUpdate: boolean;
  pkgUrl?: string;
  storeUrl?: string;
}
export interface MonitorConfig {
  velmoraKey?: string;
  /** The collector's URL without its scheme: it begins with "//". */
  taCollectUrl?: string;
}
/** Switches and links of the server configuration; further fields are kept under their own names. */
export interface AppSwitches {
  /** Hides the community tab and all entries to it. */
  disableForum?: boolean;
  disableThirdLogin?: boolean;
  enableHomeFillGray?: boolean;
  enableGoldCard?: boolean;
  goldCardUrl?: string;
  ebookHref?: string;
  openApiUrl?: string;
}
export interface AppConfig extends AppSwitches {
  version?: AppVersionInfo | null;
  monitor?: MonitorConfig;
}
export interface VersionArgs {
  channel: string;
  currentVersion: string;
  platform: string;
}

export interface HotWord {
  key: string;
  /** If not empty, this link is opened instead of a search. */
  linkUrl: string;
}
export interface HotWords {
  hotWords: string[];
  defaultWord: string;
  hotWordsObjs: HotWord[];
}
export type SearchType = 'home' | 'ebookChannel' | 'course';
export interface SearchTip {
  name?: string;
  displayName?: string;
}
export interface RegionOption {
  label: string;
  value: string;
  level: number;
}
export interface SplashAd {
  imageUrl: string;
  linkUrl: string;
  extra?: { backgroundColor?: string };
}
export interface AdConfig {
  imageUrl: string;
  linkUrl: string;
  backgroundColor: string;
}
/** A query to the recommendation service. */
export interface RecommendQuery {
  type: 'categoryId' | 'recommendId' | 'targetType' | 'recommendType';
  id?: string | number;
  categoryId?: string | number;
  itemSize?: number;
}
export interface RecommendedItem {
  itemId: string | number;
  lowPrice?: number;
  iosPrice?: number | null;
  [field: string]: unknown;
}
export interface Recommendation {
  itemRecommendDetailVOS?: RecommendedItem[];
  itemRecommendDetails?: RecommendedItem[];
  [field: string]: unknown;
}

export interface CommonState extends AppSwitches {
  /** Province, city, district and, where known, street of the current delivery region. */
  divisionIds: string;
  divisionNames: string;
  hotSearch: Partial<Record<SearchType, HotWords>>;
  searchTips: SearchTip[];
  adConfig: AdConfig;
  version?: AppVersionInfo | null;
  monitor: MonitorConfig;
  appupdate: { isCancel: boolean };
  /** False once a request has failed while the device had no network. */
  netWorkStatus: boolean;
  goldCardUrl: string;
  disableForum: boolean;
  /** True once the consent-gated startup has run. */
  privacyPass: boolean;
}

export interface CommonEffects {
  setDivisionIds: Act<{ divisionIds: string }>;
  setDivisionNames: Act<{ divisionNames: string }>;
  getHotSearch: Act<{ size?: number; searchType: SearchType }>;
  getSearchTip: Act<{ keyword: string }>;
  clearSearchTips(): void;
  getCityList: Act<{ id: string | number }, RegionOption[]>;
  getFindRecommend(action: { param: RecommendQuery }): Promise<Recommendation>;
  getAdImageFromStore(): Promise<void>;
  getAdImageFromServer(action?: { payload?: { storeHasData?: boolean } }): Promise<void>;
  receiveCoupon: Act<{ activityId: string | number }, unknown>;
  receiveCouponPure: Act<{ activityId: ActivityIds }, unknown>;
  getCoupons: Act<{ ids: ActivityIds }, CouponOffer[]>;
  changeNetWorkStatus: Act<{ netWorkStatus: boolean }, true>;
  getConfigApp(action: {
    payload: { versionArgs: VersionArgs; confType?: 'version' | 'monitor' };
  }): Promise<Pick<AppConfig, 'version' | 'monitor'>>;
  checkAppupdate(action: { params: VersionArgs }): Promise<AppVersionInfo | null | undefined>;
  cancelAppupdate(): void;
  setPrivacyPass(): void;
  /** Reopens what an earlier run left unfinished: a password reset or an unsent post. */
  resumeUnfinished(): Promise<void>;
}

interface CommonReducers {
  netWorkStatus: { netWorkStatus: boolean };
  /** Dispatched when the region changes, for the models that depend on it. */
  changeRegion: { divisionIds: string; divisionNames?: string };
}

declare module '../store/model' {
  interface Models {
    common: ModelOf<CommonState, CommonEffects, CommonReducers>;
  }
}
