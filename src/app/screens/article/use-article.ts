import { useLoad } from '../../loading/use-load';
import { getArticleCrossHerd } from './services';

/** A text of the shop, by its key. The place that shows it also shows its failure. */
export const useArticle = (path: string) =>
  useLoad(() => getArticleCrossHerd(path), { key: path, quiet: true });
