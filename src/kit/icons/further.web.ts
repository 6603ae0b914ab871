import { addIcons, iconPaths } from './table';

const tables = [() => import('./shop.json'), () => import('./study.json')];
let loading: Promise<void> | undefined;

async function loadNext() {
  const { default: table } = await tables[0]!();
  tables.shift();
  addIcons(table);
}

/** Brings further tables until one has the name. What fails to arrive is asked for by the next icon. */
export async function loadFurtherIcons(name: string) {
  while (tables.length && !iconPaths(name)) {
    loading ??= loadNext().finally(() => {
      loading = undefined;
    });
    try {
      await loading;
    } catch {
      return;
    }
  }
}
