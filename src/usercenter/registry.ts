import type { Loads } from '../app/feature';
import { named } from '../app/registry';
import { loadMe } from './me/load';
import { loadMessageCenter } from './messages/load';

export const screens = {
  Me: () => import('./me/MeScreen'),
  InfoSetting: () => import('./profile/InfoSettingScreen'),
  UpdateName: () => import('./profile/UpdateNameScreen'),
  UpdateDescription: () => import('./profile/UpdateDescriptionScreen'),
  ExportUserInfo: () => import('./profile/ExportUserInfoScreen'),
  Setting: () => import('./settings/SettingScreen'),
  AppSetting: () => import('./settings/AppSettingScreen'),
  PushSetting: () => import('./settings/PushSettingScreen'),
  RecommendedSetting: () => import('./settings/RecommendedSettingScreen'),
  About: () => import('./settings/AboutScreen'),
  Feedback: () => import('./feedback/FeedbackScreen'),
  Collections: () => import('./collections/CollectionsScreen'),
  ViewHistory: () => import('./collections/ViewHistoryScreen'),
  MessageIndex: () => import('./messages/MessageCenterScreen'),
  MessageCenter: () => import('./messages/MessageCenterScreen'),
  MessageList: () => import('./messages/MessageListScreen'),
};

export const parts = {
  CustomerChat: () => named(import('./chat/bridge'), 'customerChat'),
};

export const loads: Loads = {
  Me: ({ dispatch }) => loadMe(dispatch),
  Setting: ({ dispatch }) => dispatch({ type: 'user/getUserInfo', payload: { needLogin: false } }),
  Feedback: ({ dispatch }) => dispatch({ type: 'user/getFeedbackGroupList' }),
  MessageIndex: ({ dispatch }) => loadMessageCenter(dispatch),
  MessageCenter: ({ dispatch }) => loadMessageCenter(dispatch),
  MessageList: ({ dispatch }) => dispatch({ type: 'user/getMessageTypeList' }),
};
