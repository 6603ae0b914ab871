import { useEffect, useState } from 'react';
import { getArticleCrossHerd } from '../app/screens/article/services';

/** The HTML of an article. Never that of another path. */
export function useArticle(path: string) {
  const [loaded, setLoaded] = useState<{ path: string; content?: string }>();
  const [tries, setTries] = useState(0);
  useEffect(() => {
    let isCurrent = true;
    getArticleCrossHerd(path).then(
      ({ content }) => isCurrent && setLoaded({ path, content: content ?? '' }),
      () => isCurrent && setLoaded({ path }),
    );
    return () => void (isCurrent = false);
  }, [path, tries]);
  const own = loaded?.path === path ? loaded : undefined;
  return {
    content: own?.content,
    hasFailed: !!own && own.content === undefined,
    retry() {
      setLoaded(undefined);
      setTries(tries + 1);
    },
  };
}
