import { iconNamed, reloadResource } from './table';

const tables = [() => import('./shop.json'), () => import('./study.json'), () => import('./spare.json')];
let loading: Promise<void> | undefined;

async function loadNext() {
  const { default: table } = await tables[0]!();
  tables.shift();
  reloadResource(table);
}

/** Loads icon tables until one has the name. A failed load is retried by the next icon. */
export async function loadFurtherIcons(name: string) {
  while (tables.length && !iconNamed(name)) {
    loading ??= loadNext().finally(() => {
      loading = undefined;
    });
    try {
      await loading;
    } catch {
      // The icon stays blank; the next one to be drawn tries again.
      return;
    }
  }
}
