import type { ModuleRegistry } from '../registry';

export const modules = {
  Privacy: () => import('./start/PrivacyScreen'),
  Guide: () => import('./start/GuideScreen'),
  Advertisement: () => import('./start/AdvertisementScreen'),
  WebPage: () => import('./web-page/WebPage'),
  GoldCardWebpage: () => import('./web-page/GoldCardWebpage'),
  ArticleWebView: () => import('./article/ArticleScreen'),
  ArticleWebviewContent: () => import('./article/ArticleWebviewContent'),
  Sollan: () => import('./partner/SollanScreen'),
  Appupdate: () => import('../update/Appupdate'),
  AppDownload: () => import('./app-download/AppDownload'),
  ImageView: () => import('../../kit/page/ImageView'),
  NoNetwork: () => import('../../kit/page/NoNetwork').then(({ NoNetwork }) => ({ default: NoNetwork })),
  NoPage: () => import('../../kit/page/NoPage').then(({ NoPage }) => ({ default: NoPage })),
} satisfies ModuleRegistry;
