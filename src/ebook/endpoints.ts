/*
 * Adds the ebook and virtual-currency calls to the app's Endpoints interface, so that path, query,
 * body and answer are typed together. It is types only and leaves nothing at run time.
 */
import type { ItemId } from '../base/item-types';
import type { PageAnswer } from '../kit';
import type { BehaviorReport, DownloadInfo, RechargeEntry, RechargeRule } from './records';

/**
 * This merges into the existing interface because the imports above make the file a module. The
 * path must keep resolving to the module that declares Endpoints, or the keys are lost to callers.
 */
declare module '../app/http/endpoints' {
  interface Endpoints {
    /** `type` 1 asks for the whole book, 0 for the trial. */
    'GET /api/ebook/ebookresource/reader/acquire': {
      query: { type: 0 | 1; itemId: ItemId; clientType: string };
      answer: DownloadInfo | null;
    };
    'GET /api/trade/order/management/buyer/item/trade-status': {
      query: { itemId: ItemId };
      answer: { paid?: boolean | null } | null;
    };
    'POST /api/ebook/user-behavior/report': {
      repeatable: true;
      body: { ebookUserBehaviorRequestList: readonly BehaviorReport[] };
    };

    /** "Acount" is the server's spelling. */
    'GET /api/virtualCurrency/userAcount': { answer: { amount?: number | null } | null };
    'GET /api/virtualCurrency/ruleType/:type': { answer: readonly RechargeRule[] | null };
    'GET /api/virtualCurrency/recharge/paging': {
      query: { pageNo?: number; pageSize: number };
      answer: PageAnswer<RechargeEntry>;
    };
  }
}
