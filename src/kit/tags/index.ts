export { CheckBox } from './CheckBox';
export { CheckboxSquare } from './CheckboxSquare';
export { ItemTag } from './ItemTag';
export type { ItemTagRecord } from './ItemTag';
export { MarkerText, markerLabel } from './MarkerText';
export { PromotionTag } from './PromotionTag';
export { SmallTag } from './SmallTag';
export { StepBar } from './StepBar';
export { TabsMini } from './TabsMini';
