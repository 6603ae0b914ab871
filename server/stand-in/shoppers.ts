import { createHash } from 'node:crypto';
import { owned } from '../core/state';

/** The shopper that the README names first. Whatever the shop has of a past is theirs. */
export const SHOPPER = { id: 1001, owner: 'user:1001', mobile: '13800138000' } as const;
/** An ordinary shopper without a past, for what takes two. */
export const SECOND_SHOPPER = { id: 1000, mobile: '13800138010' } as const;
export const PASSWORD = 'Dushu#2026';

/** A password as the app sends it. */
export const digestOf = (password: string) => createHash('sha1').update(password).digest('hex');

/** Rows that everybody has their own of: the first shopper begins with the seed, all others with none. */
export const seededList = <Row>(name: string, seed: () => Row[]) =>
  owned(name, (owner): Row[] => (owner === SHOPPER.owner ? seed() : []));
