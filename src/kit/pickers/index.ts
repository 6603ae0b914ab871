export { DatePopup } from './DatePopup';
export { GenderPopup, genders } from './GenderPopup';
export { PickerBar } from './PickerBar';
export { PickerView } from './PickerView';
export type { PickerOption, PickerValue } from './PickerView';
export { PopupModal } from './PopupModal';
export { SelectorPicker } from './SelectorPicker';
export type { DateParts } from './date';
