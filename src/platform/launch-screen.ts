import { native } from './native';

/** The native picture that covers the start; it stays until it is hidden. */
export const hideLaunchScreen = () => native('LaunchScreen').call('hide');
