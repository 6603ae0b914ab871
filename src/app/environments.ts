import type { EnvironmentEntry } from '../platform/contracts';

/** The options of the native environment switch. */
export const environments: EnvironmentEntry[] = [
  { id: 'local', name: '本地环境' },
  { id: 'dev', name: '开发环境' },
  { id: 'test', name: '测试环境' },
  { id: 'prepub', name: '预生产环境' },
  { id: 'production', name: '生产环境', default: true },
];
