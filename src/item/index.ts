// No components here: importing this file must not pull in the item's screens.
export { choiceOf, heldItem, isGiftCard, type Choice } from './cache';
export type { SkuSelectorProps } from './choice/SkuSelector';
export { rememberPreview, type ItemPreview } from './preview';
