import { lazy } from 'react';
import { AppRegistry } from 'react-native';
import { keepEarlyUrl } from './src/platform/linking';
import { windowOpened } from './src/platform/window';

keepEarlyUrl();

// Loaded only when there is a window: all its styles are made with the safe areas.
const Shop = lazy(async () => {
  await windowOpened();
  const [{ startShop }, { features }] = await Promise.all([import('./src/app/start'), import('./src/shop')]);
  return { default: startShop(features) };
});

// The key under which the native shell starts the app.
AppRegistry.registerComponent('norvelMobile', () => Shop);
