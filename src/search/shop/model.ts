import { defineModel } from '../../app/hub';

/** What a single shop offers. */
export const shopModel = defineModel<'shop'>({
  namespace: 'shop',
  state: {},
  effects: {
    receiveCoupon: ({ payload }, { dispatch }) =>
      dispatch({ type: 'common/receiveCoupon', payload: { activityId: payload.couponId } }),
  },
});
