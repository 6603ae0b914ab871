// No components here: importing this file must not pull in the order screens.
export { skuAttributesFormat } from './config/attributes';
export { getTabIndexByValue, isOffLine, isPresell, type TabValue } from './config/status';
export { getOrderDetail, getOrderList } from './services';
