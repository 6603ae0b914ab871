/** What features need of the shell, in one import. Nothing in app, kit or base imports it. */
export * from '../base/address';
export * from '../base/constants';
export * from '../base/environment';
export * from '../base/format';
export * from '../base/pictures';
export * from '../base/rules';
export * from '../base/store';
export * from '../base/text';
export * from '../platform/flags';
export { agent, ApiError } from './http/agent';
export { backToIndex, navigate, replaceToNextORTop } from './navigation/commands';
export { useIsFocused, useNavigation, useRoute, type Navigation } from './navigation/hooks';
export { isLinkSafety_async, openLink, openUrlSafely, urlJump, type JumpOptions } from './navigation/links';
export { storedDivisionIds } from './navigation/subscriptions';
export { Part, useModule } from './parts';
export { DynamicModules } from './registry';
export { useDispatch, useEffectState, useShop } from './store/hooks';
export { defineEffects, defineModel, type Dispatch, type ModelOf } from './store/model';
