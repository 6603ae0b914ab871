import { addIcons } from './table';

const tables = [() => import('./shop.json'), () => import('./study.json')];
let loading: Promise<void> | undefined;

/** Brings the next table for a name that none has so far. What fails to arrive is asked for by the next icon. */
export function loadFurtherIcons() {
  const next = tables[0];
  if (!next) return;
  loading ??= next()
    .then((module) => {
      tables.shift();
      loading = undefined;
      addIcons(module.default);
    })
    .catch(() => {
      loading = undefined;
    });
}
