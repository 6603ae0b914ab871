/*
 * Checks which settings a build must supply, that the example deployment file is complete, and
 * that the phones' secrets are filtered out of the public settings.
 */
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { buildSettings, missingSettings, publicSettings, settingsFrom } from './settings';

test('a build for a real environment names what it lacks, a local one needs nothing', () => {
  expect(missingSettings({})).toEqual([]);
  const given = settingsFrom({
    SHOP_ENVIRONMENT: 'test',
    SHOP_API_HOSTS: 'test=m.test.example',
    SHOP_IMAGE_HOST: 'img1.example',
    PATH: '/bin',
  });
  const missing = missingSettings(given);
  // Hosts were given, but only for `test`; a production host is required because the other
  // environments fall back to it.
  expect(missing).toContain('SHOP_API_HOSTS');
  expect(missing).toContain('SHOP_CHAT_USER_KEY');
  expect(missing).not.toContain('SHOP_IMAGE_HOST');
  expect(missing).not.toContain('SHOP_SIGN_SECRET');
  expect(given).not.toHaveProperty('PATH');
  // "prod" is not among the known ids, so the environment itself is reported.
  expect(missingSettings({ SHOP_ENVIRONMENT: 'prod' })).toContain('SHOP_ENVIRONMENT');
});

test('the example of a deployment lacks nothing', () => {
  // Takes only lines with a non-empty value, from a path relative to the working directory.
  const lines = readFileSync('deployment.example.env', 'utf8').matchAll(/^(\w+)=(.+)$/gm);
  const example = Object.fromEntries([...lines].map(([, name, value]) => [name, value]));
  // A partial match, since the result also carries defaults for names the example leaves out.
  expect(buildSettings(example)).toMatchObject(example);
});

test("the phones' secrets stay out of what a browser loads", () => {
  const values = {
    SHOP_LIVE_APP_ID: 'id',
    SHOP_LIVE_APP_SECRET: 'secret',
    SHOP_CHAT_APP_KEY: 'key',
    SHOP_SIGN_SECRET: 'secret',
  };
  expect(publicSettings(values)).toEqual({ SHOP_LIVE_APP_ID: 'id' });
});
