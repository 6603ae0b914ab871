import type { UserCenterCount } from '../src/accounts/records';
import { defineRoutes } from './core/router';
import { addressRoutes } from './accounts/addresses';
import { latestCaptcha } from './accounts/captcha';
import { sendCode, textMessages } from './accounts/codes';
import { couponRoutes, couponsOf } from './accounts/coupons';
import { collectedItems, favouriteRoutes, footprints } from './accounts/favourites';
import { loginRoutes } from './accounts/login';
import { messageRoutes, messagesOf } from './accounts/messages';
import { passwordRoutes } from './accounts/passwords';
import { mobileIn, needPerson } from './accounts/people';
import { profileRoutes } from './accounts/profile';

export const routes = {
  ...loginRoutes,
  ...passwordRoutes,
  ...profileRoutes,
  ...addressRoutes,
  ...couponRoutes,
  ...messageRoutes,
  ...favouriteRoutes,
  ...defineRoutes({
    'GET /api/misc/app/user-home/count': (call): Partial<UserCenterCount> => {
      const owner = `user:${needPerson(call).id}` as const;
      return {
        unreadNum: messagesOf(owner).filter(({ unread }) => unread).length,
        couponNum: couponsOf(owner).filter(({ usedStatus }) => usedStatus === 0).length,
        itemCollectionNum: collectedItems(owner).length,
        viewHistoryNum: footprints(owner).length,
      };
    },

    // The codes that guard the use of gift cards go to the number that the page shows.
    'POST /api/trade/sms/send-verification-code': (call) => {
      call.needUser();
      sendCode(call, mobileIn(call.body().mobile), 'gift-card');
      return true;
    },
    'POST /api/promotion/verify/send': (call) => {
      call.needUser();
      sendCode(call, mobileIn(call.body().mobile), 'gift-card');
      return true;
    },

    // Only the device panel and the journeys ask these: what a phone would ring with, what eyes would read.
    'GET /api/_stand-in/messages': textMessages,
    'GET /api/_stand-in/captcha': latestCaptcha,
  }),
};
