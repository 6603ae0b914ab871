import {
  alreadyReported,
  useDispatch,
  useIsFocusedRef,
  useNavigation,
  useOneAtATime,
  useRoute,
  useShop,
} from '../../app/hub';
import { Toast } from '../../kit';
import { native } from '../../platform/native';
import type { RechargeRule } from '../records';

const store = native('IAP');

/** Buys coins from the phone's store, one purchase at a time. */
export function useRecharge() {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  const { backafterrecharge } = useRoute('Wallet').params;
  const memberId = useShop(({ user }) => user.baseUser.id);
  const { oneAtATime } = useOneAtATime();
  const stillFocused = useIsFocusedRef();

  async function recharge({ id, productId }: RechargeRule) {
    const rules = await dispatch({ type: 'wallet/getTopupRules' });
    if (!stillFocused.current) return undefined;
    if (rules.find((rule) => rule.id === id)?.productId !== productId) {
      return Toast.info('充值规则发生变更，请重新选择');
    }
    const result = memberId && (await store.call('buyProduct', productId, memberId));
    if (result !== 'success')
      return Toast.info(result === 'wait' ? '正在充值中，请稍后再来查看' : '支付已取消');
    Toast.info('充值成功');
    return dispatch({ type: 'wallet/getBalance', notice: '充值成功，余额暂时无法显示，请勿重复充值' }).then(
      () => backafterrecharge && goBack(),
      alreadyReported,
    );
  }

  return oneAtATime(recharge);
}
