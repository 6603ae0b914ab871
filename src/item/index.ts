// Whoever imports this brings its modules along: nothing here draws.
export { choiceOf, heldItem, isGiftCard, type Choice } from './cache';
export type { SkuSelectorProps } from './choice/SkuSelector';
export { rememberPreview, type ItemPreview } from './preview';
