import { ApiError, Pending, useEffectState, useOnReturn, useReload, useShop } from '../../app/hub';
import { entryOf } from '../records';

/**
 * The book that the route has loaded, reloaded on every return, and a `fallback` to render while it is
 * missing.
 */
export function useLibraryBook(favoriteBookId: string) {
  const known = useShop(({ familyLibrary }) => entryOf(familyLibrary.detail, favoriteBookId));
  const { failure, loading } = useEffectState('familyLibrary/getFavoritebookDetail', favoriteBookId);
  const reload = useReload();
  useOnReturn(reload);
  const isGone = failure instanceof ApiError && failure.status === 404;
  return {
    book: isGone ? undefined : known,
    /** When false, `book` is from an earlier visit. */
    isFresh: !loading && !failure,
    loading,
    reload,
    fallback: <Pending failure={failure} />,
  };
}
