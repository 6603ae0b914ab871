import type { ModuleRegistry } from '../app/registry';

export const modules = {
  Setting: () => import('./settings/SettingScreen'),
} satisfies ModuleRegistry;
