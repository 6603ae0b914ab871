import { uuid } from '../../src/platform/uuid';
import type { Simulate } from '../device';

const version = { AppVersion: '100', AppVersionName: '1.0.0' };

const app: Simulate = (device) => {
  const id = device.keep('id', '');
  if (!id.get()) id.set(uuid());
  return {
    modules: {
      QAVOAppInfoNoPromissModule: {
        ...version,
        DefaultChannelCode: '0000',
        DefaultChannelValue: 'preview',
        DevId: id.get(),
        SN: 'PREVIEW',
        getSerialNumber: async () => 'PREVIEW',
        isAccessibilityEnabled: async () => false,
        getDeviceId: async () => id.get(),
        openSettings: () => device.leaveApp('系统设置'),
      },
      QAVOAppUpdateModule: {
        versionCode: Number(version.AppVersion),
        versionName: version.AppVersionName,
        gotAppUpdatePager: (_, address) => device.leaveApp('下载安装包', address),
      },
      RNInitModule: { autoinit() {} },
    },
  };
};
export default app;
