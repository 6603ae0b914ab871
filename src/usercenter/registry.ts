import type { Loads } from '../app/feature';

export const screens = {
  Setting: () => import('./settings/SettingScreen'),
};

export const loads: Loads = {
  Setting: ({ dispatch }) => dispatch({ type: 'user/getUserInfo', payload: { needLogin: false } }),
};
