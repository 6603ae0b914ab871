import type { ModuleRegistry } from '../registry';

export const modules = {
  Privacy: () => import('./start/PrivacyScreen'),
  Guide: () => import('./start/GuideScreen'),
  Advertisement: () => import('./start/AdvertisementScreen'),
  ImageView: () => import('../../kit/page/ImageView'),
  NoNetwork: () => import('../../kit/page/NoNetwork').then(({ NoNetwork }) => ({ default: NoNetwork })),
  NoPage: () => import('../../kit/page/NoPage').then(({ NoPage }) => ({ default: NoPage })),
} satisfies ModuleRegistry;
