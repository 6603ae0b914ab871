/*
 * Maps the forum's route names to functions that import a screen's module when called, and exports
 * its store model. MyPost and OtherPost share one screen.
 */
import { ugcModel } from './model';

const userPosts = () => import('./user/UserPostsScreen');

export const screens = {
  Discover: () => import('./feed/DiscoverScreen'),
  PostDetail: () => import('./post/PostScreen'),
  ForumPost: () => import('./editor/EditorScreen'),
  PostChooseItem: () => import('./goods/GoodsPickerScreen'),
  CommentList: () => import('./comments/CommentListScreen'),
  AllComment: () => import('./comments/ThreadScreen'),
  MyPost: userPosts,
  OtherPost: userPosts,
  MyComment: () => import('./user/MyCommentsScreen'),
};

export const models = [ugcModel];
