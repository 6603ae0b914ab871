import { navigate, type Dispatch } from '../../app/hub';
import { Modal } from '../../kit';
import type { Operate } from '../config/operates';
import { showConfirm } from '../operations/confirm';
import type { GoodsBack, ReverseOrderDetail } from './records';

export const isGoodsBack = (type?: string): type is GoodsBack => type === 'return' || type === 'replacement';

/** Handles a button of an after-sale request. */
export function handleReverseOperate(
  dispatch: Dispatch,
  { reverseOrder, rejectReason }: ReverseOrderDetail,
  { value }: Operate,
  freshDatas: () => unknown,
) {
  const { reverseOrderId } = reverseOrder;
  const type = reverseOrder.reverseType?.value;
  if (value.endsWith('_reject_reason')) Modal.alert(rejectReason?.reasonEventMap?.[value] ?? '');
  else if (value.endsWith('_buyer_delivery'))
    navigate('ReturnItem', { reverseOrderId, type, reloadBack: true });
  // The server has no call that withdraws a request of another type.
  else if (value.includes('_buyer_cancel_') && isGoodsBack(type))
    showConfirm(
      { question: '确定要取消售后吗?', success: '取消成功' },
      () => dispatch({ type: 'order/reverseOrderCancel', param: { reverseOrderId, type } }),
      freshDatas,
    );
}
