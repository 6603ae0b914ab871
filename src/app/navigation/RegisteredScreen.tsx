import { useLayoutEffect, type ComponentType } from 'react';
import { MainRegion } from '../../kit';
import { pageShown } from '../monitor/pages';
import { useModule } from '../parts';
import { ArrivingScreen } from './ArrivingScreen';
import { ScreenBoundary } from './ScreenBoundary';
import { ScreenFailure } from './ScreenFailure';
import { UnbuiltScreen } from './UnbuiltScreen';
import { lacksRequiredParam } from './address';
import { RouteContext, useIsFocused } from './hooks';
import { screenOf, routeEntry } from './routes';
import type { Route } from './types';

/** A route's screen, whatever state its code is in. */
export function RegisteredScreen({ route }: { route: Route }) {
  const name = lacksRequiredParam(route) ? 'NoPage' : screenOf(route.routeName);
  const { module: Module, missing, failed, retry } = useModule<ComponentType>(name);
  const isFocused = useIsFocused();
  const isShown = isFocused && !!Module;
  // A layout effect: it runs again when a screen comes back from below another.
  useLayoutEffect(() => {
    if (isShown) pageShown(route.routeName);
  }, [isShown, route.routeName]);
  return (
    <RouteContext value={route}>
      <MainRegion isActive={isFocused} heading={routeEntry(route.routeName)?.tab?.label}>
        <ScreenBoundary>
          {Module ? (
            <Module />
          ) : missing ? (
            <UnbuiltScreen />
          ) : failed ? (
            <ScreenFailure onRetry={retry} />
          ) : (
            <ArrivingScreen />
          )}
        </ScreenBoundary>
      </MainRegion>
    </RouteContext>
  );
}
