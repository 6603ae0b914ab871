/*
 * Lets the shop's decisions be made by call: agreeing, refusing, refunding or replacing. Each
 * endpoint pairs a condition on the request's step with the action that moves it on, and agreeing
 * serves both verdicts, before and after the goods come back.
 */
import { defineRoutes } from '../core/router';
import { shopSteps } from '../stand-in/shop-steps';
import { advance, refund, requestsOf, STEP, type Request, type Step } from './requests';

const withRequest = shopSteps('售后单', (call) => requestsOf(call.needUser().id));

/**
 * A return goes from review to awaiting goods, then from inspection to awaiting its refund. A
 * refund without goods skips the middle.
 */
function afterAgreeing({ type, step }: Request): Step {
  if (step === STEP.inReview) return type === 'only_refund' ? STEP.awaitingRefund : STEP.awaitingGoods;
  return type === 'return' ? STEP.awaitingRefund : STEP.awaitingReplacement;
}

/** The shop is reviewing the request or inspecting the returned goods. */
const awaitsVerdict = ({ step }: Request) => step === STEP.inReview || step === STEP.inInspection;

/**
 * `??=` keeps the first arrival time; without a parcel nothing happens.
 */
function markArrived({ parcel }: Request) {
  if (parcel) parcel.receivedAt ??= Date.now();
}

export const shopSideRoutes = defineRoutes({
  'POST /api/_stand-in/shop/agree': withRequest(awaitsVerdict, (request) => {
    markArrived(request);
    advance(request, afterAgreeing(request));
  }),
  'POST /api/_stand-in/shop/refuse': withRequest(awaitsVerdict, (request) => {
    markArrived(request);
    // A parcel means that the goods were inspected, so text and final step both depend on it.
    request.refusal = request.parcel
      ? '寄回的商品有使用痕迹，无法入库。'
      : '不符合售后条件，如有疑问请联系客服。';
    advance(request, request.parcel ? STEP.failedInspection : STEP.refused);
  }),
  'POST /api/_stand-in/shop/refund': withRequest(({ step }) => step === STEP.awaitingRefund, refund),
  'POST /api/_stand-in/shop/replace': withRequest(
    ({ step }) => step === STEP.awaitingReplacement,
    (request) => advance(request, STEP.replaced),
  ),
});
