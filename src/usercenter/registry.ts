import type { Loads } from '../app/feature';
import { named } from '../app/registry';

export const screens = {
  Setting: () => import('./settings/SettingScreen'),
};

export const parts = {
  CustomerChat: () => named(import('./chat/bridge'), 'customerChat'),
};

export const loads: Loads = {
  Setting: ({ dispatch }) => dispatch({ type: 'user/getUserInfo', payload: { needLogin: false } }),
};
