import type { ModuleRegistry } from '../app/registry';
import { itemModel } from './model';

export const modules = {
  ItemWrap: () => import('./page/ItemWrap'),
  ItemSkuSelector: () => import('./choice/SkuSelector'),
  ItemComments: () => import('./comments/CommentsBlock'),
  ItemCommentsPage: () => import('./comments/CommentsPage'),

  RecommendWrap: () => import('./recommend/RecommendWrap'),
  RecommendHeader: () => import('./recommend/RecommendHeader'),
} satisfies ModuleRegistry;

export const sensitiveModels = [itemModel];
