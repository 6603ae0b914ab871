import { createHash } from 'node:crypto';
import { owned } from '../core/state';

/** The first shopper that the README names. All seeded history belongs to this user. */
export const SHOPPER = { id: 1001, owner: 'user:1001', mobile: '13800138000' } as const;
/** A shopper without any history, for cases that need two users. */
export const SECOND_SHOPPER = { id: 1000, mobile: '13800138010' } as const;
export const PASSWORD = 'Dushu#2026';

/** A password as the app sends it. */
export const digestOf = (password: string) => createHash('sha1').update(password).digest('hex');

/** A list for each owner. The first shopper's starts with `seed()`, all others start empty. */
export const seededList = <Row>(name: string, seed: () => Row[]) =>
  owned(name, (owner): Row[] => (owner === SHOPPER.owner ? seed() : []));
