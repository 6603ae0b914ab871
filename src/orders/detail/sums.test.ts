import { expect, test } from 'vitest';
import type { Order } from '../records';
import { presaleStep } from './sums';

test.each([
  [100, 0, 0],
  [201, 1, 1],
  [200, 2, 2],
  [501, 0, 0],
  [503, 1, 1],
  [503, 2, 2],
  [500, 0, undefined],
])('a presale of status %i with %i payments has %s steps done', (status, payments, done) => {
  const paymentInfos = [1, 2].map((stage) => ({ stage, payAt: stage <= payments ? 1000 : null }));
  expect(presaleStep({ status, paymentInfos } as unknown as Order)).toBe(done);
});
