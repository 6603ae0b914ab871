/*
 * Maps screen and part names to functions that import their modules, so a module is requested only
 * when its loader is called.
 */
import { named } from '../registry';

export const screens = {
  Privacy: () => import('./start/PrivacyScreen'),
  Guide: () => import('./start/GuideScreen'),
  Advertisement: () => import('./start/AdvertisementScreen'),
  WebPage: () => import('./web-page/WebPageScreen'),
  GoldCardWebpage: () => import('./web-page/GoldCardWebpageScreen'),
  ArticleWebView: () => import('./article/ArticleScreen'),
  Sollan: () => import('./partner/SollanScreen'),
  ImageView: () => import('../../kit/page/ImageViewScreen'),
  NoNetwork: () => named(import('../../kit/page/NoNetworkScreen'), 'NoNetwork'),
  NoPage: () => named(import('../../kit/page/NoPageScreen'), 'NoPage'),
};

/**
 * `NoPage` reuses the loader in `screens`, so `screens` must be declared first; the page then
 * serves both as a screen and as a part.
 */
export const parts = {
  ArticleWebviewContent: () => import('./article/ArticleWebviewContent'),
  Appupdate: () => import('../update/Appupdate'),
  AppDownload: () => import('./app-download/AppDownload'),
  NoPage: screens.NoPage,
};
