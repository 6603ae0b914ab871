import { AppRegistry } from 'react-native';
import { startShop } from './src/app/start';
import { features } from './src/shop';

const Shop = startShop(features);
// The key under which the native shell starts the app.
AppRegistry.registerComponent('norvelMobile', () => Shop);
