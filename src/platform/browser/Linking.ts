import { DeviceEventEmitter } from './modules';
import { system } from './system';

function openInBrowser(url: string) {
  const { protocol, href } = new URL(url, location.href);
  const opened = protocol.startsWith('http') ? window.open(href, '_blank') : undefined;
  // Telephone and app links, and blocked pop-ups, open in the current page.
  if (opened) opened.opener = null;
  else location.assign(href);
}

export const Linking = {
  addEventListener: (event: 'url', listener: (event: { url: string }) => void) =>
    DeviceEventEmitter.addListener(event, listener),
  canOpenURL: async (_url: string) => true,
  /** Always null on the mobile site: its own URL isn't a launch link. */
  getInitialURL: async () => (await system('LinkingManager')?.getInitialURL()) ?? null,
  async openURL(url: string) {
    const device = system('LinkingManager');
    if (device) await device.openURL(url);
    else openInBrowser(url);
  },
};
