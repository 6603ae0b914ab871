/*
 * Checks on the cart page that each picture which isn't loaded over HTTP exists as a file in the
 * built bundle.
 */
import { existsSync } from 'node:fs';
import { expect, test } from 'vitest';
import { startPhone } from './phone';

test.each(['android', 'ios'] as const)('on %s every picture can be found', async (platform) => {
  const phone = await startPhone(platform, { openedBy: 'daverezoda:///buyer/cart' });
  const addresses = () =>
    phone
      .views()
      .filter(({ viewName }) => viewName === 'RCTImageView')
      .map(({ props }) => (props.source as { uri: string }[])[0]!.uri);
  await phone.until('cover', () => addresses().some((uri) => uri.includes('/picture/')));
  // The list below is read only once, so both a shop picture and the bundled empty-cart picture
  // must be there first.
  await phone.until('empty cart', () => addresses().some((uri) => /empty-?cart/.test(uri)));
  const bundled = addresses().filter((uri) => !uri.startsWith('http://'));
  for (const uri of bundled) expect(existsSync(uri.replace('file://', 'dist/native')), uri).toBe(true);
});
