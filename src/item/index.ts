// No components here: importing this file must not pull in the item's screens.
export { choiceOf, itemOnSale, type Choice } from './cache';
export { isOffered, skuOf, withValue, type Values } from './choice/choice';
export { helpKey } from './friend-help/key';
export { rememberPreview } from './preview';
export { countRecommendation, fromItemPage } from './page/recommendation';
export { useCollect } from './page/use-collect';
export { basicAttributesOf, worksLink } from './page/works';
export { activityAt, usePriceActivity, type PriceActivity } from './price/activity';
export { useFriendHelp, useLoginStep } from './purchase/use-friend-help';
export { orderLineOf, usePurchase } from './purchase/use-purchase';
export { cardOf } from './recommend/cards';
export { goodsOfCoupon } from './rows/use-coupon-handlers';
export { default as commentEmptyPicture } from './comments/comment-empty.png';
