import type { Dispatch } from '../../app/hub';

export const loadMessageCenter = (dispatch: Dispatch) =>
  Promise.all([
    dispatch({ type: 'user/getMessageTypeList' }),
    dispatch({ type: 'user/getMessageCount' }),
    dispatch({ type: 'user/getUserInfo' }),
  ]);
