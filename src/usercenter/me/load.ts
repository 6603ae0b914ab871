import { needMemberModule, showWallet, type Dispatch } from '../../app/hub';

export const loadMe = (dispatch: Dispatch) =>
  Promise.all([
    dispatch({ type: 'user/getUserCenterCount' }),
    needMemberModule && dispatch({ type: 'member/getMemberInfo' }),
    showWallet && dispatch({ type: 'wallet/getBalance' }),
  ]);
