import { memo } from 'react';
import { HomeTabs } from './HomeTabs';
import { RegisteredScreen } from './RegisteredScreen';
import type { HomeRoute, Route } from './types';

/** It doesn't render again when another screen opens or closes. */
export const Screen = memo(function Screen({ route }: { route: Route }) {
  return 'routes' in route ? <HomeTabs route={route as HomeRoute} /> : <RegisteredScreen route={route} />;
});
