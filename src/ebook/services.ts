import { api, formatDate, getChannel, olpayBizCodes, rechargeType } from '../app/hub';
import type { ItemId } from '../base/item-types';
import type { PageQuery } from '../kit';
import { getOrderList } from '../orders';

const EBOOK_BIZ_CODES = 'on_olpay_none_ebook,on_olpay_none_ebook_ios';

export const pagingEbookOrders = (page: PageQuery) =>
  getOrderList({ ...page, type: 'OVER', bizCodes: EBOOK_BIZ_CODES });

export const getDownloadInfoByBookId = (itemId: ItemId, isWhole: boolean) =>
  api('GET /api/ebook/ebookresource/reader/acquire', {
    query: { type: isWhole ? 1 : 0, itemId, clientType: getChannel() },
  });

export const getEbookStatus = (itemId: ItemId) =>
  api('GET /api/trade/order/management/buyer/item/trade-status', { query: { itemId } });

interface FinishedDownload {
  itemId: ItemId;
  userId: ItemId;
  shopId?: number;
  isComplete: boolean;
}

export const downloadBehavior = ({ isComplete, ...ids }: FinishedDownload) =>
  api('POST /api/ebook/user-behavior/report', {
    repeatable: true,
    body: {
      ebookUserBehaviorRequestList: [
        {
          ...ids,
          appType: 'plra',
          dataType: 'ebook',
          dayTime: formatDate(Date.now(), 'Y-M-D'),
          downloadNum: 1,
          eventType: '0',
          sourceType: getChannel().toLowerCase(),
          payType: isComplete ? 'paid' : 'free',
        },
      ],
    },
  });

export const getBalance = () =>
  api('GET /api/virtualCurrency/userAcount').then((body) => Number(body?.amount ?? 0));

export const getTopupRulesList = () =>
  api('GET /api/virtualCurrency/ruleType/:type', { params: { type: rechargeType } });

export const getRechargeRecordsList = ({ pageNo, pageSize }: PageQuery) =>
  api('GET /api/virtualCurrency/recharge/paging', { query: { pageNo, pageSize } });

export const getExpenseRecordsList = (page: PageQuery) => getOrderList({ ...page, bizCodes: olpayBizCodes });
