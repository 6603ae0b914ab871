export * as signer from './signing';
