// No components here: they are placed by name.
export { stripHighlights } from './list/highlights';
export type { SearchItem } from './list/records';
export { getScanResult, getSearchResult } from './services';
