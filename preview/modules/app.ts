import { uuid } from '../../src/platform/uuid';
import type { Simulate } from '../device';

const app: Simulate = (device) => {
  const id = device.keep('id', '');
  if (!id.get()) id.set(uuid());
  return {
    modules: {
      QAVOAppInfoNoPromissModule: {
        AppVersionName: '1.0.0',
        DefaultChannelCode: '0000',
        DevId: id.get(),
        getDeviceId: async () => id.get(),
        openSettings: () => device.leaveApp('系统设置'),
      },
      QAVOAppUpdateModule: {
        gotAppUpdatePager: (_, address) => device.leaveApp('下载安装包', address),
      },
      RNInitModule: { autoinit() {} },
    },
  };
};
export default app;
