import { expect, test } from 'vitest';
import { startPhone } from './phone';

test.each(['android', 'ios'] as const)(
  'a new %s app starts its services with the consent, not before',
  async (platform) => {
    const phone = await startPhone(platform, { installed: 'now' });
    const calls = () => phone.device.log.map(({ name }) => name);
    await phone.see('用户协议和隐私政策提示');
    await phone.tap('暂不同意');
    await phone.see('朝花夕拾');
    await phone.tap('查看全部服务');
    await phone.see('用户协议和隐私政策提示');
    expect(calls()).not.toContain('RNInitModule.autoinit');

    await phone.tap('同意');
    await phone.see('一本打开的书，升起山水、宝塔和红日');
    await phone.until('analytics', () => calls().includes('SensorsAnalytics.init'));
    expect(phone.errors).toEqual([]);
  },
);
