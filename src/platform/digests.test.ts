/*
 * Pins the three digest functions to known lowercase hex results; the Chinese text also fixes how
 * non-ASCII characters are encoded.
 */
import { expect, test } from 'vitest';
import { md5, sha1, sha256 } from './digests';

test('digests of known texts', () => {
  expect(md5('')).toBe('d41d8cd98f00b204e9800998ecf8427e');
  expect(md5('书店')).toBe('18c0b9dca7eb2699d49e446c68e80fd5');
  expect(sha1('abc')).toBe('a9993e364706816aba3e25717850c26c9cd0d89d');
  expect(sha256('abc')).toBe('ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad');
});
