import * as signing from './signing';

/** The mobile site has no secret to sign with, and its build drops the digests. */
export const signer = __PLATFORM__ === 'web' ? undefined : signing;
