import { defineRoutes } from '../app/navigation/routes';
import type { NamesOf } from '../app/navigation/types';

export const familyLibraryRoutes = defineRoutes({
  FamilyLibrary: { path: 'family-library' },
  FamilyLibraryShare: { path: 'family-library-share', screen: 'FamilyLibrary' },
  FamilyLibraryDetail: { path: 'family-library/detail' },
  FamilyLibraryDetailShare: { path: 'family-library-share/detail', screen: 'FamilyLibraryDetail' },
  FamilyLibrarySearchResult: { path: 'family-library/search-result' },
  FamilyLibraryManuImport: { path: 'family-library/manu-import', screen: 'FamilyLibraryItemEdit' },
  FamilyLibraryItemAdd: { path: 'family-library/add-item', screen: 'FamilyLibraryItemEdit' },
  FamilyLibraryItemEdit: { path: 'family-library/edit-item' },
  FamilyLibraryScan: {},
  FamilyLibraryScanResult: {},
});

declare module '../app/navigation/types' {
  interface Routes extends NamesOf<typeof familyLibraryRoutes> {}
}
