import type { Simulate } from '../device';

type Offer = 'optional' | 'forced' | 'none';

declare module '../device' {
  interface Controls {
    /** Offers a new version and restarts the app, which checks for updates at start. */
    offerUpdate: Offer;
  }
}

const update: Simulate = (device) => ({
  controls: {
    offerUpdate: {
      row: '新版本',
      async run(offer) {
        const version = {
          desc: '· 书架翻页更流畅\n· 搜索可以找到书里的人物\n· 修复了已知的问题',
          forcedUpdate: offer === 'forced',
          pkgUrl: `${device.host.origin}/download/norvel.apk`,
        };
        await device.post('/api/_stand-in/config', { version: offer === 'none' ? null : version });
        // Deferred, so that the caller's promise resolves before the restart.
        setTimeout(() => device.host.restart());
      },
      choices: () => [
        ['optional', '可选更新'],
        ['forced', '强制更新'],
        ['none', '没有'],
      ],
    },
  },
});
export default update;
