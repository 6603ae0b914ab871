import * as signing from './signing';

/** The mobile site has no secret to sign with, so its build leaves out the hashing code. */
export const signer = __PLATFORM__ === 'web' ? undefined : signing;
