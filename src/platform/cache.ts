import { native } from './native';

/** Bytes; nothing where the shell keeps no cache. */
export const getCacheSize = () => native('CacheManager').call('getCacheSize');
export const clearCache = () => native('CacheManager').call('clearCache');
