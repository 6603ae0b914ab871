import type { ModuleRegistry } from '../app/registry';

export const modules = {
  RecommendWrap: () => import('./recommend/RecommendWrap'),
  RecommendHeader: () => import('./recommend/RecommendHeader'),
} satisfies ModuleRegistry;
