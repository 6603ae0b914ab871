/*
 * Checks fields on simulated phones: a sheet has to make room for the keyboard, and a pasted
 * number has to be reduced to its digits.
 */
import { expect, test } from 'vitest';
import { itemNamed } from '../server/catalogue';
import { startPhone } from './phone';

const KEYBOARD_HEIGHT = 336;
/** Where the clock of the simulated iPhone ends. */
const CLOCK_BOTTOM = 59;

test('on an iPhone a sheet with a field stays below the clock while the keyboard is open', async () => {
  const phone = await startPhone('ios', {
    signedIn: true,
    openedBy: `daverezoda:///items/${itemNamed('我是猫').id}`,
  });
  await phone.tap('立即购买');
  await phone.see('数量');
  await phone.tap('立即购买');
  await phone.see('订单总额');
  const { accessibilityLabel } = (
    await phone.until('the row of coupons', () =>
      phone.views().find(({ props }) => /^优惠券/.test(String(props.accessibilityLabel))),
    )
  ).props;
  // The test knows just how the label begins, so it taps by the full one that it found.
  await phone.tap(String(accessibilityLabel));
  const field = await phone.see('优惠券兑换码');
  // The number keyboard has no return key. iOS adds one, in English unless the app names it.
  expect(field.props.inputAccessoryViewButtonLabel).toBe('完成');
  phone.device.host.send('keyboardWillShow', { endCoordinates: { height: KEYBOARD_HEIGHT } });
  // Looks the sheet up anew on each call, because the renderer replaces a view's object when its
  // props or children change.
  const sheetOf = () => phone.views().findLast(({ props }) => props.role === 'dialog')!;
  await phone.until('a sheet that stands on the keyboard', () => {
    const { y, height } = phone.mounting.placeOf(sheetOf());
    // The usual iPhone is 844 high, so the sheet's lower edge has to come to 844 - 336 = 508.
    return Math.round(y + height) === 844 - KEYBOARD_HEIGHT;
  });
  expect(phone.mounting.placeOf(sheetOf()).y).toBeGreaterThanOrEqual(CLOCK_BOTTOM);
  expect(phone.errors).toEqual([]);
});

test.each(['android', 'ios'] as const)(
  'on %s a number from the contacts stands in its field as it is sent',
  async (platform) => {
    const phone = await startPhone(platform, { openedBy: 'daverezoda:///forgotpwd' });
    // Invisible direction marks surround this number. They have to go, along with the country code
    // and the spaces, to leave `13800138000`.
    await phone.type('请输入手机号', '\u202D+86 138 0013 8000\u202C');
    await phone.until('the plain number', () =>
      phone.views().some(({ props }) => props.text === '13800138000'),
    );
    expect(phone.errors).toEqual([]);
  },
);
