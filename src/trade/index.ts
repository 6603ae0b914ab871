// What other features may import from trade.
export { linesOf } from './cart/lines';
export { detailPattern, namePattern, pickedRegion, regionIds, regionNames } from './address/form';
export { shortLabel } from './row-looks';
