// No components here: other features render them by registered name.
export { stripHighlights } from './list/highlights';
export type { SearchItem } from './list/records';
export { getScanResult, getSearchResult } from './services';
