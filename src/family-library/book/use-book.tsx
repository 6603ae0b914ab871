import { ApiError, Pending, useDispatch, useEffectState, useOnReturn, useShop } from '../../app/hub';
import { entryOf } from '../records';

/** The book that the route has loaded, read again on every return, and what stands `instead` while there is none. */
export function useBook(favoriteBookId: string) {
  const dispatch = useDispatch();
  const known = useShop(({ familyLibrary }) => entryOf(familyLibrary.detail, favoriteBookId));
  const { failure, loading } = useEffectState('familyLibrary/getFavoritebookDetail', favoriteBookId);
  const reload = () =>
    void dispatch({ type: 'familyLibrary/getFavoritebookDetail', payload: { favoriteBookId } });
  useOnReturn(reload);
  const isGone = failure instanceof ApiError && failure.status === 404;
  return {
    book: isGone ? undefined : known,
    /** Otherwise `book` is what an earlier visit has loaded. */
    isFresh: !loading && !failure,
    loading,
    reload,
    fallback: <Pending failure={failure} retry={reload} />,
  };
}
