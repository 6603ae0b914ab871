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

test('in a sheet on a small iPhone the field that has the focus stays above the keyboard', async () => {
  const phone = await startPhone('ios', {
    openedBy: `daverezoda:///items/${itemNamed('我是猫').id}`,
    screen: { width: 320, height: 568, scale: 2 },
  });
  await phone.tap('加入购物车');
  const field = await phone.until('field', () =>
    phone
      .views()
      .findLast(({ viewName, props }) => /TextInput/.test(viewName) && props.accessibilityLabel === '数量'),
  );
  phone.send(field, 'topFocus', { target: field.tag });
  const endCoordinates = { screenX: 0, screenY: 568 - KEYBOARD_HEIGHT, width: 320, height: KEYBOARD_HEIGHT };
  phone.device.host.send('keyboardWillShow', { endCoordinates });
  await phone.until('field above the keyboard', () => {
    const { y, height } = phone.mounting.placeOf(field);
    return height > 0 && y + height <= 568 - KEYBOARD_HEIGHT;
  });
});
