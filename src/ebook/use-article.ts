import { useEffect, useState } from 'react';
import { getArticleCrossHerd } from '../app/screens/article/services';

/** The HTML of an article; never that of another path. */
export function useArticle(path: string) {
  const [loaded, setLoaded] = useState<{ path: string; content?: string }>();
  const own = loaded?.path === path ? loaded : undefined;
  useEffect(() => {
    if (own) return undefined;
    let isCurrent = true;
    getArticleCrossHerd(path).then(
      ({ content }) => isCurrent && setLoaded({ path, content: content ?? '' }),
      () => isCurrent && setLoaded({ path }),
    );
    return () => void (isCurrent = false);
  }, [path, own]);
  return {
    content: own?.content,
    hasFailed: !!own && own.content === undefined,
    retry: () => setLoaded(undefined),
  };
}
