/*
 * Checks which frame styles are scaled and which pass through.
 */
import { expect, it } from 'vitest';
import { rem } from '../../kit';
import { frameStyle } from './frame-style';

// A bare '12' scales like '12px'; `fontWeight` and `opacity` stay, since their names are not
// lengths.
it.each([
  [{ marginTop: '12px' }, { marginTop: rem(12) }],
  [
    { marginTop: '12', borderRadius: 8 },
    { marginTop: rem(12), borderRadius: rem(8) },
  ],
  [
    { width: '50%', color: '#123', height: 'auto' },
    { width: '50%', color: '#123', height: 'auto' },
  ],
  [
    { fontWeight: '700', opacity: 1 },
    { fontWeight: '700', opacity: 1 },
  ],
])('the frame %j', (given, drawn) => {
  expect(frameStyle({ __styles: given })).toEqual(drawn);
});
