import { AppRegistry, Text } from 'react-native';
import { createElement } from 'react';

// The key under which the native shell starts the app.
AppRegistry.registerComponent('norvelMobile', () => () => createElement(Text, null, 'Norvel书店'));
