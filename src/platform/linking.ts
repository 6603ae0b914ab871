import { Linking } from 'react-native';

/** Opens any URL without a check. Screens use `openLink` instead, which verifies outer links with the server. */
export const openUrlUnchecked = async (url: string): Promise<void> => {
  await Linking.openURL(url);
};

/** The link that started the app, if one did. */
export const getInitialUrl = async (): Promise<string | undefined> =>
  (await Linking.getInitialURL()) || undefined;

let early: string | undefined;
let stopKeeping = () => {};

/** Keeps a link that arrives before `onUrl` is called: the system tells of each only once. */
export function keepEarlyUrl() {
  const subscription = Linking.addEventListener('url', ({ url }) => {
    early = url;
  });
  stopKeeping = () => subscription.remove();
}

/** Subscribes to the links that arrive while the app runs. */
export function onUrl(listener: (event: { url: string }) => void) {
  const subscription = Linking.addEventListener('url', listener);
  stopKeeping();
  if (early) listener({ url: early });
  early = undefined;
  return () => subscription.remove();
}
