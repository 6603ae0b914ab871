import { native } from './native';

/** Hides the native launch screen, which stays until this is called. */
export const hideLaunchScreen = () => native('LaunchScreen').call('hide');
