import type { HotWord } from '../../app/common/records';
import { getStore, ignoreFailure, setStore } from '../../app/hub';
import { rowsOf } from '../../base/arrays';

const MAX_RECENT_SEARCHES = 10;

/** The recent searches, newest first. */
export async function readHistory(historyKey: string): Promise<HotWord[]> {
  const stored = await getStore<(HotWord | null)[]>(historyKey);
  return rowsOf(stored).filter(({ key }) => key);
}

/** Moves the words to the top of the history. Storage errors are ignored. */
export async function saveHistory(historyKey: string, words: string, linkUrl = '') {
  if (!words.trim()) return;
  const others = (await readHistory(historyKey)).filter(({ key }) => key !== words);
  const history = [{ key: words, linkUrl }, ...others].slice(0, MAX_RECENT_SEARCHES);
  // The search works without its history.
  await setStore(historyKey, history).catch(ignoreFailure);
}
