/*
 * Gathers the screens, data loads and model of the feature for on-demand loading. `screens` maps a
 * screen to its import, while `loads` goes by route, so a route that borrows another's screen
 * needs its own entry there.
 */
import type { LoadContext, Loads } from '../app/feature';
import { DynamicModules } from '../app/hub';
import { familyLibraryModel } from './model';

/** Together with the scanner, which has the page's title and Back. */
async function loadScanScreen() {
  // Both are fetched in parallel and either failure rejects the load; only the first result is
  // used, as the screen.
  const [screen] = await Promise.all([
    import('./add/ScanScreen'),
    DynamicModules.loadModule('ScanPageIndex'),
  ]);
  return screen;
}

export const screens = {
  FamilyLibrary: () => import('./shelf/LibraryScreen'),
  FamilyLibraryDetail: () => import('./book/DetailScreen'),
  FamilyLibraryItemEdit: () => import('./book/FormScreen'),
  FamilyLibrarySearchResult: () => import('./add/SearchResultScreen'),
  FamilyLibraryScan: loadScanScreen,
  FamilyLibraryScanResult: () => import('./add/ScanResultScreen'),
};

/**
 * Own, shared and edited books load alike, from the `id` in the route's params.
 */
const loadBook = ({ dispatch, params }: LoadContext<'FamilyLibraryDetail'>) =>
  dispatch({ type: 'familyLibrary/getFavoritebookDetail', payload: { favoriteBookId: params.id } });

export const loads: Loads = {
  FamilyLibraryDetail: loadBook,
  FamilyLibraryDetailShare: loadBook,
  FamilyLibraryItemEdit: loadBook,
  FamilyLibraryScanResult: ({ dispatch, params: { barcode } }) =>
    dispatch({ type: 'familyLibrary/getScanResult', payload: { barcode } }),
};

export const models = [familyLibraryModel];
