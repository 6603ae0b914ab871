/*
 * Renders the tabs for a route that holds `routes` itself, and a registered screen otherwise.
 */
import { HomeTabs } from './HomeTabs';
import { RegisteredScreen } from './RegisteredScreen';
import type { HomeRoute, Route } from './types';

export const Screen = ({ route }: { route: Route }) =>
  'routes' in route ? <HomeTabs route={route as HomeRoute} /> : <RegisteredScreen route={route} />;
