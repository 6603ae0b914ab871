// What other features may use of the trade.
export { linesOf } from './cart/lines';
