/*
 * Runs the step that belongs to a pressed button of an after-sale request. `handleReverseOperate`
 * looks the button's value up in `steps` and passes on the request's detail, the dispatcher, the
 * reloads and the dialogs unchanged. Three factories build the steps: one confirms and then
 * cancels, one opens the return page, one shows a refusal reason. Because `steps` is a `Record`
 * over the button values, a button without a step fails the type check.
 */
import { navigate, type Dispatch } from '../../app/hub';
import type { useDialogs } from '../../kit';
import type { ReverseOperate } from '../config/operates';
import type { Reloads } from '../list/use-rows';
import { showConfirm } from '../operations/confirm';
import type { GoodsBack, ReverseOrderDetail } from './records';

/**
 * Also narrows the type, so a checked value can be passed where `GoodsBack` is needed; a missing
 * type gives false.
 */
export const isGoodsBack = (type?: string): type is GoodsBack => type === 'return' || type === 'replacement';

type Step = (
  detail: ReverseOrderDetail,
  dispatch: Dispatch,
  reloads: Reloads,
  dialogs: ReturnType<typeof useDialogs>,
) => unknown;

const withdraw =
  (type: GoodsBack): Step =>
  ({ reverseOrder: { reverseOrderId } }, dispatch, { now }, dialogs) =>
    showConfirm(
      dialogs,
      { question: '确定要取消售后吗?', success: '取消成功' },
      () => dispatch({ type: 'order/reverseOrderCancel', param: { reverseOrderId, type } }),
      now,
    );

const sendBack =
  (type: GoodsBack): Step =>
  ({ reverseOrder: { reverseOrderId } }, _, { onReturn }) => {
    // Optional, and called before the page opens rather than after coming back from it.
    onReturn?.();
    navigate('ReturnItem', { reverseOrderId, type, reloadBack: true });
  };

/**
 * A missing reason, a missing map and an empty text all end in the fallback text, since `||` also
 * replaces an empty string.
 */
const showReason =
  (event: ReverseOperate['value']): Step =>
  ({ rejectReason }, _dispatch, _reloads, dialogs) =>
    dialogs.alert(rejectReason?.reasonEventMap?.[event] || '暂无说明');

/** What each button of an after-sale request does. A new row in `config/operates.ts` needs its step here. */
const steps: Record<ReverseOperate['value'], Step> = {
  return_buyer_cancel_return: withdraw('return'),
  replacement_buyer_cancel_replacement: withdraw('replacement'),
  return_buyer_delivery: sendBack('return'),
  replacement_buyer_delivery: sendBack('replacement'),
  check_seller_reject_reason: showReason('check_seller_reject_reason'),
  check_qc_reject_reason: showReason('check_qc_reject_reason'),
  check_platform_reject_reason: showReason('check_platform_reject_reason'),
};

export const handleReverseOperate = ({ value }: ReverseOperate, ...given: Parameters<Step>) =>
  steps[value](...given);
