import { useLoad } from '../../loading/use-load';
import { getArticleCrossHerd } from './services';

/** Loads one of the shop's articles by key. No toast on failure: the caller shows it. */
export const useArticle = (path: string) =>
  useLoad(() => getArticleCrossHerd(path), { key: path, quiet: true });
