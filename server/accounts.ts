import { defineRoutes } from './core/router';
import { addressRoutes } from './accounts/addresses';
import { latestCaptcha } from './accounts/captcha';
import { sendCode, textMessages } from './accounts/codes';
import { couponRoutes } from './accounts/coupons';
import { loginRoutes } from './accounts/login';
import { messageRoutes } from './accounts/messages';
import { passwordRoutes } from './accounts/passwords';
import { mobileIn } from './accounts/people';
import { profileRoutes } from './accounts/profile';

export const routes = {
  ...loginRoutes,
  ...passwordRoutes,
  ...profileRoutes,
  ...addressRoutes,
  ...couponRoutes,
  ...messageRoutes,
  ...defineRoutes({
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
