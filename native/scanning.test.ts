/*
 * Opens the scanner by link on a simulated iPhone, plays the camera's part by sending it the code
 * of a catalogue item, and expects the cart button to count one.
 */
import { expect, test } from 'vitest';
import { itemNamed } from '../server/catalogue';
import { startPhone } from './phone';

test('the shell’s camera view reads a book into a store’s cart', async () => {
  const phone = await startPhone('ios', { openedBy: 'daverezoda:///scancart?storeId=9001' });
  await phone.tap('扫图书');
  const camera = await phone.until('camera', () =>
    phone.views().find(({ viewName }) => viewName === 'CodeCamera'),
  );
  phone.send(camera, 'topReadCode', { data: itemNamed('楚辞', 2).code });
  await phone.tap('加入购物车');
  await phone.see('去结算(1)');
  expect(phone.errors).toEqual([]);
});
