/** What features need of the shell, in one import. Nothing in app, kit or base imports it. */
export * from '../base/address';
export * from '../base/constants';
export * from '../base/environment';
export * from '../base/failures';
export * from '../base/format';
export * from '../base/item-types';
export * from '../base/pictures';
export * from '../base/rules';
export * from '../base/screen';
export * from '../base/storage';
export * from '../base/text';
export * from '../base/time';
export * from '../platform/flags';
export { awakeApp } from './app-download';
export { hasCameraAuth } from './camera-auth';
export { openChat } from './chat';
export { upload, uploadWeb } from './common/upload-with-toasts';
export { ApiError } from './http/answer';
export { isRefusal, reasonOf, wordsOf } from './http/answer';
export { cookie } from './http/cookie';
export { api, apiRequest, required, type InputOf } from './http/endpoints';
export { ifUnanswered, mayHaveArrived } from './http/unanswered';
export { IsStaleContext, Pending } from './loading/Pending';
export { untilAnswered } from './loading/until-answered';
export { useLoad } from './loading/use-load';
export { useReload } from './loading/use-reload';
export { declaredFields } from './navigation/address';
export { actionToUri } from './navigation/action-uri';
export { replaceToNextORTop } from './navigation/after-login';
export { backToIndex, dispatchStep, navigate } from './navigation/commands';
export { useFullScreen } from './full-screen';
export {
  CloseScreen,
  useBackKey,
  useIsFocused,
  useNavigation,
  useRoute,
  type Navigation,
} from './navigation/hooks';
export { linkTo, linkToUrl } from './navigation/link-to';
export { closeScreen, popScreens, replaceBy, resetTo } from './navigation/steps';
export { useIsCurrentRoute, useIsFocusedRef, useOnFocus, useReloadBack } from './navigation/focus';
export { useOnReturn, useWhileFocused } from '../kit';
export { isLinkSafety_async, openLink, openUrlSafely, reportLinkFailure, urlJump } from './navigation/links';
export type { Destination, NavigateParams, RouteParams } from './navigation/types';
export { followRegion, storedDivisionIds } from './common/region';
export { MainPart } from './MainPart';
export { Part, useModule } from './parts';
export { DynamicModules, named } from './registry';
export {
  getJumpToGoldCardParams,
  getOauthUrl,
  openGoldUrlModal,
  pollingRequest,
} from './screens/web-page/gold-card';
export { useDispatch, useEffectState, useShop } from './store/hooks';
export { defineEffects, defineModel, type Dispatch } from './store/model';
export { alreadyReported } from './store/store';
export { trackAnalyticsEvent, trackEvent, type CountingEvent } from './tracking/events';
export { useLogin } from './use-login';
export { useOneAtATime } from './use-one-at-a-time';
