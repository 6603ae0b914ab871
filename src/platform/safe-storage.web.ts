/** In browsers no write fails anyway. */
export { storage as safeStorage } from './storage';
