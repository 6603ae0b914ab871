import { named } from '../registry';

export const screens = {
  Privacy: () => import('./start/PrivacyScreen'),
  Guide: () => import('./start/GuideScreen'),
  Advertisement: () => import('./start/AdvertisementScreen'),
  WebPage: () => import('./web-page/WebPage'),
  GoldCardWebpage: () => import('./web-page/GoldCardWebpage'),
  ArticleWebView: () => import('./article/ArticleScreen'),
  Sollan: () => import('./partner/SollanScreen'),
  ImageView: () => import('../../kit/page/ImageView'),
  NoNetwork: () => named(import('../../kit/page/NoNetwork'), 'NoNetwork'),
  NoPage: () => named(import('../../kit/page/NoPage'), 'NoPage'),
};

export const parts = {
  ArticleWebviewContent: () => import('./article/ArticleWebviewContent'),
  Appupdate: () => import('../update/Appupdate'),
  AppDownload: () => import('./app-download/AppDownload'),
};
