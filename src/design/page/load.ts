import { ApiError } from '../../app/hub';
import { whenIdle } from '../../platform/idle';
import type { DesignPageData } from '../records';
import { getDesignData, type DesignQuery } from '../services';
import { dropCopy, isTabPage, keepCopy, readCopy } from './copies';
import { pageOf, type LoadedPage } from './sections';

export type { LoadedPage };

async function readLoaded(key: string, partKey?: string) {
  const record = await readCopy(key);
  try {
    return record && { record, loaded: pageOf(record, partKey) };
  } catch {
    return null;
  }
}

type PageId = Pick<DesignQuery, 'path' | 'owner'>;
const keyOf = ({ path, owner }: PageId) => (owner ? `${owner}:${path}` : path);

/** Whether the page was taken down. For a home tab, a 404 is a passing failure like any other. */
export const isGone = (failure: unknown, page: PageId) =>
  failure instanceof ApiError && failure.status === 404 && !isTabPage(keyOf(page));

/** Called with undefined when there is no cached copy, so the page has to wait for the server. */
export type ShowPage = (page: LoadedPage | undefined) => void;

/**
 * Shows the cached copy, then the server's version. The copy is deleted only if the page no longer exists, so
 * the shop still opens offline.
 */
export async function loadDesignPage(query: DesignQuery, show: ShowPage): Promise<void> {
  const { partKey, isPreview } = query;
  const key = keyOf(query);
  // A draft is never cached.
  const copy = isPreview ? null : await readLoaded(key, partKey);
  show(copy?.loaded);

  let changes: DesignPageData;
  try {
    changes = await getDesignData(query, copy?.record);
  } catch (failure) {
    if (isGone(failure, query)) void dropCopy(key);
    throw failure;
  }
  const record = { ...copy?.record, ...changes };
  const unchanged = (['pageHash', 'serviceHash', 'designHash'] as const).every(
    (hash) => record[hash] === copy?.record[hash],
  );
  if (copy && unchanged) return;
  if (!record.page || !record.designData) throw new Error(`[design] ${key} came without its design`);
  show(pageOf(record, partKey));
  // Writing to storage blocks the browser, so it waits until the page and its pictures are drawn.
  if (!isPreview) setTimeout(() => whenIdle(() => void keepCopy(key, record)), 2000);
}

/** Reuses the unchanged sections, so that they don't re-render. */
export function keepUnchanged(next: LoadedPage, shown: LoadedPage | undefined): LoadedPage {
  if (!shown) return next;
  const isSame = (one: unknown, other: unknown) =>
    one === other || JSON.stringify(one) === JSON.stringify(other);
  const before = new Map(shown.sections.map((section) => [section.id, section]));
  const sections = next.sections.map((section) => {
    const same = before.get(section.id);
    return same && isSame(same, section) ? same : section;
  });
  const isOld =
    sections.length === shown.sections.length &&
    sections.every((section, index) => section === shown.sections[index]) &&
    isSame(next.page, shown.page);
  return isOld ? shown : { ...next, sections };
}
