// No components here: importing this file must not pull in the order screens.
export { getTabIndexByValue, isOffLine } from './config/status';
export { getOrderDetail, getOrderList } from './services';
