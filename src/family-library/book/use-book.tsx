import { ApiError, useDispatch, useEffectState, useShop } from '../../app/hub';
import { ActivityIndicator, FailedView, Notice } from '../../kit';

/** The book that the route has loaded, and what stands `instead` while there is none. */
export function useBook(favoriteBookId: string) {
  const dispatch = useDispatch();
  const known = useShop(({ familyLibrary }) => familyLibrary.detail[favoriteBookId]);
  const { failure, loading } = useEffectState('familyLibrary/getFavoritebookDetail', favoriteBookId);
  const reload = () => dispatch({ type: 'familyLibrary/getFavoritebookDetail', payload: { favoriteBookId } });
  if (failure instanceof ApiError && failure.status === 404)
    return { reload, instead: <Notice picture="missing" text="藏书不存在或已被删除" /> };
  const instead = failure ? <FailedView retry={reload} /> : <ActivityIndicator toast />;
  return { book: known, loading, reload, instead };
}
