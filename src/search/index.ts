// No components here: they are placed by name.
export { withoutMarks } from './list/marks';
export type { SearchItem } from './list/records';
export { getScanResult, getSearchResult } from './services';
