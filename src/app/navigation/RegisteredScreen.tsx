import { Suspense, memo, useContext, useLayoutEffect, useRef, useSyncExternalStore } from 'react';
import { MainRegion, shieldTaps, tapCount } from '../../kit';
import { pageShown } from '../monitor/pages';
import { useRegistered } from '../parts';
import { Screens } from '../registry';
import { ArrivingScreen } from './ArrivingScreen';
import { ScreenBoundary } from './ScreenBoundary';
import { ScreenFailure } from './ScreenFailure';
import { lacksRequiredParam } from './address';
import { NavigatorContext, RouteContext, useIsFocused } from './hooks';
import { screenOf, routeEntry } from './routes';
import type { Route } from './types';

/**
 * Renders a route's screen, or the loading or failed state of its chunk. It doesn't render again when others open or
 * close above it.
 */
export const RegisteredScreen = memo(function RegisteredScreen({ route }: { route: Route }) {
  const name = lacksRequiredParam(route) ? 'NoPage' : screenOf(route.routeName);
  const { module: Module, failed, retry } = useRegistered(Screens, name);
  const navigator = useContext(NavigatorContext)!;
  const check = useSyncExternalStore(navigator.watchChecks, navigator.held, navigator.held);
  const held = check?.key === route.key ? check : undefined;
  const isFocused = useIsFocused();
  const isShown = isFocused && !!Module;
  // A layout effect, because it runs again when a covered screen is uncovered.
  useLayoutEffect(() => {
    if (isShown) pageShown(route.routeName);
  }, [isShown, route.routeName]);
  const opensOverPage = !!Module && !routeEntry(route.routeName)?.tab;
  const hasOpened = useRef(false);
  // A layout effect, because the page may be tapped as soon as it can be seen. It runs again on every return.
  useLayoutEffect(() => {
    if (!opensOverPage || hasOpened.current) return;
    hasOpened.current = true;
    if (tapCount()) shieldTaps();
  }, [opensOverPage]);
  return (
    <RouteContext value={route}>
      <MainRegion isActive={isFocused} heading={routeEntry(route.routeName)?.tab?.label}>
        <ScreenBoundary>
          {held?.hasFailed ? (
            <ScreenFailure onRetry={held.retry} />
          ) : Module && !held ? (
            <Suspense fallback={<ArrivingScreen />}>
              <Module />
            </Suspense>
          ) : failed ? (
            <ScreenFailure onRetry={retry} />
          ) : (
            <ArrivingScreen />
          )}
        </ScreenBoundary>
      </MainRegion>
    </RouteContext>
  );
});
