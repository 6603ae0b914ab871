import { Linking } from 'react-native';

/** Opens any URL without a check. Screens use `openLink` instead, which verifies outer links with the server. */
export const openUrlUnchecked = async (url: string): Promise<void> => {
  await Linking.openURL(url);
};

/** The link that started the app, if one did. */
export const getInitialUrl = async (): Promise<string | undefined> =>
  (await Linking.getInitialURL()) || undefined;

/** Subscribes to the links that arrive while the app runs. */
export function onUrl(listener: (event: { url: string }) => void) {
  const subscription = Linking.addEventListener('url', listener);
  return () => subscription.remove();
}
