/*
 * Takes a chosen rule through a purchase: it reloads rules and balance, stops if either no longer
 * matches what the shopper saw, pays through the wallet model and then reloads the balance. The
 * checks must come before `wallet/topUp`, since they decide whether paying still makes sense.
 */
import {
  alreadyReported,
  useDispatch,
  useIsFocusedRef,
  useNavigation,
  useOneAtATime,
  useRoute,
  useShop,
} from '../../app/hub';
import { Toast, useDialogs } from '../../kit';
import type { RechargeRule } from '../records';

/** Buys coins from the phone's store, one purchase at a time. `shown`: the balance that the shopper sees. */
export function useRecharge(shown: number | undefined) {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  const { confirm } = useDialogs();
  const { backafterrecharge } = useRoute('Wallet').params;
  const { memberId, toppedUpFrom } = useShop(({ user, wallet }) => ({
    memberId: user.baseUser.id,
    toppedUpFrom: wallet.toppedUpFrom,
  }));
  const { oneAtATime } = useOneAtATime();
  const stillFocused = useIsFocusedRef();

  async function recharge({ id, productId }: RechargeRule) {
    // An earlier top-up may have arrived meanwhile: then these coins may not be needed.
    const [rules, balance] = await Promise.all([
      dispatch({ type: 'wallet/getTopupRules' }),
      dispatch({ type: 'wallet/getBalance' }),
    ]);
    // The ref is read after the wait, so a shopper who has left the page meanwhile is not asked to
    // pay.
    if (!stillFocused.current || !memberId) return undefined;
    // A removed rule gives undefined here, so it stops the purchase just as a changed product
    // does.
    if (rules.find((rule) => rule.id === id)?.productId !== productId) {
      return Toast.info('充值规则发生变更，请重新选择');
    }
    if (balance !== shown) return Toast.info('余额已更新，如需充值请重新选择');
    // With 30 recorded before the last purchase and 30 loaded now, those coins are still missing,
    // so a second purchase needs consent.
    if (balance === toppedUpFrom && !(await confirm('', '上次充值尚未到账，是否再次充值？')))
      return undefined;

    const result = await dispatch({ type: 'wallet/topUp', payload: { productId, memberId } });
    if (result !== 'success')
      return Toast.info(result === 'wait' ? '正在充值中，请稍后再来查看' : '支付已取消');
    Toast.info('充值成功');
    // `goBack` waits for the new balance. If the reload fails, the page stays open.
    return dispatch({ type: 'wallet/getBalance', notice: '充值成功，余额暂时无法显示，请勿重复充值' }).then(
      () => backafterrecharge && goBack(),
      alreadyReported,
    );
  }

  return oneAtATime(recharge);
}
