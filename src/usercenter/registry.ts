import type { LoadContext, Loads } from '../app/feature';
import { needMemberModule, showWallet, named } from '../app/hub';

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

const loadMessageCenter = ({ dispatch }: LoadContext<'MessageIndex' | 'MessageCenter'>) =>
  Promise.all([
    dispatch({ type: 'user/getMessageTypeList' }),
    dispatch({ type: 'user/getMessageCount' }),
    dispatch({ type: 'user/getUserInfo' }),
  ]);

const loadRecommendedSetting = ({ dispatch }: LoadContext<'RecommendedSetting'>) =>
  dispatch({ type: 'user/getRecommendedSettings' });

export const loads: Loads = {
  Me: ({ dispatch }) =>
    Promise.all([
      dispatch({ type: 'user/getUserCenterCount' }),
      needMemberModule && dispatch({ type: 'member/getMemberInfo' }),
      showWallet && dispatch({ type: 'wallet/getBalance' }),
    ]),
  RecommendedSetting: loadRecommendedSetting,
  RecommendedSettingIndex: loadRecommendedSetting,
  Setting: ({ dispatch }) => dispatch({ type: 'user/getUserInfo', payload: { needLogin: false } }),
  Feedback: ({ dispatch }) => dispatch({ type: 'user/getFeedbackGroupList' }),
  MessageIndex: loadMessageCenter,
  MessageCenter: loadMessageCenter,
  MessageList: ({ dispatch }) => dispatch({ type: 'user/getMessageTypeList' }),
};
