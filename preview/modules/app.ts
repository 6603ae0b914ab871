/*
 * Supplies the app's information, update and initialisation modules with preview values. The
 * device id is created once and kept on the device, and the serial number is derived from it, so
 * both last as long as the stored id. Settings and updates are handed to `device.leaveApp`.
 */
import { uuid } from '../../src/platform/uuid';
import type { Simulate } from '../device';

const VERSION = { code: 1, name: '1.0.0' };

const app: Simulate = (device) => {
  const id = device.keep('id', '');
  if (!id.get()) id.set(uuid());
  // The first eight characters of the id, in upper case.
  const serialNumber = id.get().slice(0, 8).toUpperCase();
  return {
    modules: {
      QAVOAppInfoNoPromissModule: {
        AppVersion: String(VERSION.code),
        AppVersionName: VERSION.name,
        DefaultChannelCode: '0000',
        DefaultChannelValue: 'preview',
        SN: serialNumber,
        DevId: id.get(),
        getDeviceId: async () => id.get(),
        getSerialNumber: async () => serialNumber,
        isAccessibilityEnabled: async () => false,
        openSettings: () => device.leaveApp('系统设置'),
      },
      QAVOAppUpdateModule: {
        versionCode: VERSION.code,
        versionName: VERSION.name,
        gotAppUpdatePager: ({ showNotification }, address) =>
          device.leaveApp(showNotification ? '在通知栏下载安装包' : '下载安装包', address),
      },
      RNInitModule: { autoinit() {} },
    },
  };
};
export default app;
