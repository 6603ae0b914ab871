import type { BaseUser } from './base-user';
import { Toast, shieldTaps } from '../kit';
import { DynamicModules } from './registry';

/** Opens the chat, for every customer-service button. The chat's chunk loads on the first call. */
export function openChat(user: BaseUser) {
  shieldTaps();
  void DynamicModules.loadModule('CustomerChat').then(
    (chat) => chat.open(user),
    () => Toast.info('当前网络异常，请稍等重试'),
  );
}
