import type { UserCenterCount } from '../../src/accounts/records';
import { defineRoutes } from '../core/router';
import { couponsOf } from '../coupons/held';
import { collectedItems, footprints } from '../favourites/rows';
import { usableCardsOf } from '../gift-cards/cards';
import { messagesOf } from '../messages/routes';
import { orderCounts } from '../orders/lists';
import { latestCaptcha } from './captcha';
import { sendCode, textMessages } from './codes';
import { loginRoutes } from './login';
import { passwordRoutes } from './passwords';
import { mobileIn } from './people';
import { profileRoutes } from './profile';
import { wechatRoutes } from './wechat';

export const routes = {
  ...loginRoutes,
  ...wechatRoutes,
  ...passwordRoutes,
  ...profileRoutes,
  ...defineRoutes({
    'GET /api/misc/app/user-home/count': (call): Partial<UserCenterCount> => {
      // Messages, coupons, favourites and footprints are looked up by the owner key, while orders
      // and gift cards use the numeric user id. Both come from the same call.
      const owner = call.needOwner();
      return {
        ...orderCounts(call.needUser().id),
        unreadNum: messagesOf(owner).filter(({ unread }) => unread).length,
        couponNum: couponsOf(owner).filter(({ usedStatus }) => usedStatus === 0).length,
        cardNum: usableCardsOf(call.needUser().id).length,
        itemCollectionNum: collectedItems(owner).length,
        viewHistoryNum: footprints(owner).length,
      };
    },

    // Sends the SMS code that is needed to use gift cards, to the number in the request.
    'POST /api/trade/sms/send-verification-code': (call) => {
      // Called for its refusal of guests; the result isn't used.
      call.needUser();
      sendCode(call, mobileIn(call.body().mobile), 'gift-card');
      return true;
    },
    'POST /api/promotion/verify/send': (call) => {
      // This path does the same as the one above, with the same `gift-card` scenario.
      call.needUser();
      sendCode(call, mobileIn(call.body().mobile), 'gift-card');
      return true;
    },

    // For the device panel and the journeys only: the SMS codes sent and the captcha's answer.
    'GET /api/_stand-in/messages': textMessages,
    'GET /api/_stand-in/captcha': latestCaptcha,
  }),
};
