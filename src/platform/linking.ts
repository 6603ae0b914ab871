import { Linking } from 'react-native';

/**
 * The platform's own opener: it opens whatever it is given. Screens use the guarded one, which asks the server about
 * outer links first.
 */
export const openUrlUnchecked = async (url: string): Promise<void> => {
  await Linking.openURL(url);
};

/** The link that started the app, if one did. */
export const getInitialUrl = async (): Promise<string | undefined> =>
  (await Linking.getInitialURL()) || undefined;

/** Links that arrive while the app runs. */
export function onUrl(listener: (event: { url: string }) => void) {
  const subscription = Linking.addEventListener('url', listener);
  return () => subscription.remove();
}
