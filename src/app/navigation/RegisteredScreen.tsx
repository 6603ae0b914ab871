import type { ComponentType } from 'react';
import { useModule } from '../parts';
import { ScreenBoundary } from './ScreenBoundary';
import { ScreenFailure } from './ScreenFailure';
import { UnbuiltScreen } from './UnbuiltScreen';
import { RouteContext } from './hooks';
import { screenOf } from './routes';
import type { Route } from './types';

/** A route's screen, whatever state its code is in. */
export function RegisteredScreen({ route }: { route: Route }) {
  const { module: Module, missing, failed, retry } = useModule<ComponentType>(screenOf(route.routeName));
  return (
    <RouteContext value={route}>
      <ScreenBoundary>
        {Module && <Module />}
        {missing && <UnbuiltScreen />}
        {failed && <ScreenFailure onRetry={retry} />}
      </ScreenBoundary>
    </RouteContext>
  );
}
