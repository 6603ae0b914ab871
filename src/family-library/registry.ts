import type { LoadContext, Loads } from '../app/feature';
import { familyLibraryModel } from './model';

export const screens = {
  FamilyLibrary: () => import('./shelf/LibraryScreen'),
  FamilyLibraryDetail: () => import('./book/DetailScreen'),
  FamilyLibraryItemEdit: () => import('./book/FormScreen'),
  FamilyLibrarySearchResult: () => import('./add/SearchResultScreen'),
  FamilyLibraryScan: () => import('./add/ScanScreen'),
  FamilyLibraryScanResult: () => import('./add/ScanResultScreen'),
};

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
