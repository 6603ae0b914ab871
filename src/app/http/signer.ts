import * as signing from './signing';

export const signer = signing;
