export { Price, priceText } from './Price';
export { SpreadText } from './SpreadText';
export { everySecond, useNow } from './ticker';
export { Timer, countdownText } from './Timer';
