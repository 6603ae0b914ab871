import { createContext, useCallback, useContext } from 'react';
import { RouteContext } from '../navigation/hooks';
import type { Route } from '../navigation/types';

export const ReloadContext = createContext<(route: Route) => unknown>(() => {});

/**
 * Returns a function that runs this screen's row in `loads` again, for a retry or a refresh. Its promise resolves
 * when the load has ended, also after a failure: the shopper has been told of that.
 */
export function useReload() {
  const reloadRoute = useContext(ReloadContext);
  const route = useContext(RouteContext);
  return useCallback(async () => void (route && (await reloadRoute(route))), [reloadRoute, route]);
}
