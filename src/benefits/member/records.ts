import type { ArticleContent } from '../../app/screens/article/services';
import type { Act, ModelOf } from '../../app/store/model';
import type { PageRequest, PagedList } from '../../kit';

export interface MemberEquity {
  id: number;
  name: string;
  logo?: string;
  description?: string;
}
export interface MemberLevel {
  id: number;
  level: number;
  name: string;
  logo?: string;
  equityList?: readonly MemberEquity[] | null;
}
export interface MemberProfile {
  avatar?: string;
  nickname?: string;
  mobile?: string;
  point?: number;
  memberLevel?: Pick<MemberLevel, 'level' | 'name' | 'logo'> | null;
  equityList?: readonly MemberEquity[] | null;
}
export interface MemberInfo {
  levelName?: string;
  levelLogo?: string;
  point?: number;
  mobile?: string;
}
export interface MemberPointRecord {
  id?: number;
  /** 1: points gained. Any other non-zero value: points spent. */
  type?: number | null;
  pointDes: string;
  /** An absolute value. */
  changePoint: number;
  createdAt: number;
}

export interface MemberState {
  /** Missing until it is loaded. */
  memberProfile: MemberProfile | undefined;
  memberInfo: MemberInfo;
  /** In the reverse of the server's order. */
  levelPrivilegeList: readonly MemberLevel[] | undefined;
  /** What the member has spent so far, in fen. */
  tradeMount: number | undefined;
  memberPoints: PagedList<MemberPointRecord>;
  allPoint: PagedList<MemberPointRecord>;
  incomePoint: PagedList<MemberPointRecord>;
  expendPoint: PagedList<MemberPointRecord>;
  /** The points that are about to expire. */
  expirePoint: { point?: number };
  allLevels: readonly MemberLevel[] | undefined;
  /** The value of 100 points, in fen. */
  exchangeRule: { exchangeRatio?: number };
  isSigned: boolean | undefined;
  /** "YYYY-MM-DD". */
  monthSignedList: readonly string[] | undefined;
  signNote: Partial<ArticleContent>;
  rulesArticle: Partial<ArticleContent>;
}

export interface MemberEffects {
  getMemberProfile(): Promise<void>;
  /** `quiet`: for a page that goes on without it, so that a failure isn't shown. */
  getMemberInfo(options?: { quiet?: boolean }): Promise<MemberInfo>;
  getLevelPrivilegeList(): Promise<void>;
  stageTradeMount(): Promise<void>;
  getMemberPoints: Act<PageRequest>;
  getAllPoint: Act<{ params: PageRequest }>;
  getIncomePoint: Act<{ params: PageRequest }>;
  getExpendPoint: Act<{ params: PageRequest }>;
  getExpirePoint(): Promise<void>;
  getAllLevels(): Promise<void>;
  /** Resolves with whether the check-in was accepted. */
  dailySign: Act<{ userId: number }, boolean>;
  getMonthSignList(): void;
  getSignNote: Act<{ signNotePath: string }>;
  /** Resolves with null if the article can't be loaded. */
  getRulesArticle: Act<{ aritclePath: string }, ArticleContent | null>;
}

declare module '../../app/store/model' {
  interface Models {
    member: ModelOf<MemberState, MemberEffects>;
  }
}
