import { showWallet, type Dispatch } from '../../app/hub';

export const loadMe = (dispatch: Dispatch) =>
  Promise.all([
    dispatch({ type: 'user/getUserCenterCount' }),
    showWallet && dispatch({ type: 'wallet/getBalance' }),
  ]);
