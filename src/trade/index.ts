// What other features may use of the trade.
export { linesOf } from './cart/lines';
export { detailPattern, namePattern, pickedRegion, regionIds, regionNames } from './address/form';
export { LoadFailure } from './LoadFailure';
export { shortLabel } from './row-looks';
