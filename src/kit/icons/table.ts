import { createWatchers } from '../../platform/watchers';
import first from './first.json';
import type shop from './shop.json';
import type spare from './spare.json';
import type study from './study.json';

interface IconPath {
  /** An SVG path in a box 1024 high. Later paths are painted over earlier ones. */
  d: string;
  fill?: string;
}
export type IconName = Exclude<keyof (typeof first & typeof shop & typeof study & typeof spare), 'viewBox'>;
type IconTable = { viewBox?: Record<string, string> } & { [name: string]: unknown };

const icons = new Map<string, { paths: readonly IconPath[]; viewBox: string }>();
const { notify, watch } = createWatchers();

/** Adds a table's icons to the shared table, replacing icons of the same name. */
export function reloadResource({ viewBox = {}, ...table }: IconTable) {
  for (const [name, paths] of Object.entries(table))
    icons.set(name, { paths: paths as IconPath[], viewBox: viewBox[name] ?? '0 0 1024 1024' });
  notify();
}
reloadResource(first);

export const iconNamed = (name: string) => icons.get(name);
export const watchIcons = watch;
