import { createContext, useCallback, useContext } from 'react';
import { RouteContext } from '../navigation/hooks';
import type { Route } from '../navigation/types';

export const ReloadContext = createContext<(route: Route) => unknown>(() => {});

/**
 * Returns a function that runs this screen's row in `loads` again, for a retry or a refresh. Its promise
 * resolves when the load ends, even after a failure, which has already been shown.
 */
export function useReload() {
  const reloadRoute = useContext(ReloadContext);
  const route = useContext(RouteContext);
  return useCallback(async () => void (route && (await reloadRoute(route))), [reloadRoute, route]);
}
