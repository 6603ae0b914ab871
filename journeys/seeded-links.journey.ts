import { expect } from 'vitest';
import { findItem } from '../server/catalogue';
import { seededLinks } from '../test/seeded-links';
import { SWEEP_LIMIT_SECONDS, sweep } from './harness/every-route';
import { journey } from './journey';

journey(
  'Every link of the designed pages, articles and messages leads to something that works',
  async (shopper) => {
    await shopper.signIn();
    // Hundreds of links lead to the same item screen, so for those it is enough that the item exists.
    const links = seededLinks().filter((link) => !findItem(/^\/items\/(\d+)$/.exec(link)?.[1] ?? ''));
    expect(links).toEqual(expect.arrayContaining(['/e-book', '/aftersalelist?tabIndex=1']));
    const visits = links.map((address) => ({ address, wanted: 'content' }) as const);
    expect(await sweep(shopper, visits)).toEqual([]);
  },
  { limit: SWEEP_LIMIT_SECONDS },
);
