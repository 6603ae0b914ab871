import { expect, test } from 'vitest';
import { itemNamed } from '../server/catalogue';
import { startPhone } from './phone';

const KEYBOARD_HEIGHT = 300;
/** Android's keyboard height leaves out the system's bar. */
const SYSTEM_BAR_HEIGHT = 16;

test('a sheet that opens while the keyboard is up stands above it', async () => {
  const phone = await startPhone('android', { openedBy: `daverezoda:///items/${itemNamed('我是猫').id}` });
  await phone.see('加入购物车');
  phone.device.host.send('keyboardDidShow', { endCoordinates: { height: KEYBOARD_HEIGHT } });
  await phone.tap('加入购物车');
  await phone.see('数量');
  await phone.until('a sheet above the keyboard', () =>
    phone.views().some(({ props }) => props.bottom === KEYBOARD_HEIGHT + SYSTEM_BAR_HEIGHT),
  );
  expect(phone.errors).toEqual([]);
});
