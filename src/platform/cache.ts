import { native } from './native';

/** In bytes; undefined if the shell has no cache module. */
export const getCacheSize = () => native('CacheManager').call('getCacheSize');
export const clearCache = () => native('CacheManager').call('clearCache');
