/*
 * Simulates links in both directions. Outgoing ones leave the app for a program chosen by scheme;
 * incoming ones are read through getInitialURL at startup or reach the running app as a `url`
 * event.
 */
import type { Simulate } from '../device';
import { appLink } from '../links';

declare module '../device' {
  interface Controls {
    /** Sends a link to the running app. A bare path gets the app's scheme and the shop's host. */
    openLink: string;
  }
}

const programs: Record<string, string> = {
  'tel:': '电话',
  'sms:': '短信',
  'mailto:': '邮件',
  'app-settings:': '系统设置',
  'http:': '浏览器',
  'https:': '浏览器',
};

const links: Simulate = (device) => {
  return {
    modules: {
      LinkingManager: {
        canOpenURL: async () => true,
        async openURL(url) {
          // `TEL:123` yields `tel:`, matching the lower-case keys above. A scheme that isn't
          // listed, or a text without one, falls back to 其他应用.
          const scheme = /^[\w+.-]+:/.exec(url)?.[0].toLowerCase() ?? '';
          device.leaveApp(programs[scheme] ?? '其他应用', url);
        },
        getInitialURL: async () => device.host.startedBy ?? null,
      },
    },
    controls: {
      openLink: {
        row: '链接',
        label: '打开',
        text: '/items/111101',
        run(link) {
          device.backToApp();
          device.send('url', { url: link.startsWith('/') ? appLink(device.host.origin, link) : link });
        },
      },
    },
  };
};
export default links;
