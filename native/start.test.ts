/*
 * Starts the app on simulated phones and checks its first screen, and that links reach it both
 * during the start and, on Android, once it is running.
 */
import { expect, test } from 'vitest';
import { startPhone } from './phone';
import { settle } from './settle';

test.each(['android', 'ios'] as const)(
  'the %s app starts, draws its home tabs and takes a tap',
  async (platform) => {
    const phone = await startPhone(platform);
    for (const tab of ['首页', '分类', '消息', '购物车', '我']) await phone.see(tab);
    await phone.tap('分类');
    await phone.until('chosen tab', () =>
      phone
        .views()
        .some(
          ({ props }) =>
            props.accessibilityLabel === '分类' &&
            (props.accessibilityState as { selected?: boolean }).selected,
        ),
    );
    expect(phone.errors).toEqual([]);
  },
);

test.each(['android', 'ios'] as const)(
  'a link that comes while the %s app starts is opened',
  async (platform) => {
    const phone = await startPhone(platform);
    // Waits until the app is busy, so that the link arrives in the middle of the start.
    await phone.until('a first request', () => !phone.isIdle());
    phone.open('/articlewebview?article=pointRule');
    await phone.see('积分规则');
  },
);

test('a link that opens a new window of the running Android app is opened', async () => {
  const phone = await startPhone('android');
  await phone.see('首页');
  // Lets the home screen finish loading, so that the link meets a running app and not one that
  // still starts.
  await settle(phone);
  phone.reopen('/articlewebview?article=pointRule');
  await phone.see('积分规则');
});
