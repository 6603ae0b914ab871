/*
 * Defines the library's routes with their paths and params, and adds them to the app's route
 * types. Several routes borrow a screen through `screen`: the shared pages use those of the owner,
 * and both ways to add a book use the edit form without an `id`.
 */
import { defineRoutes } from '../app/navigation/routes';
import type { NamesOf } from '../app/navigation/types';

/**
 * The two share paths and their param names are repeated in `share.ts`, which builds links from
 * them, so change both together.
 */
export const familyLibraryRoutes = defineRoutes({
  FamilyLibrary: { path: 'family-library' },
  FamilyLibraryShare: {
    path: 'family-library-share',
    screen: 'FamilyLibrary',
    params: { sharer: 'id!', sharerNickName: 'text' },
  },
  FamilyLibraryDetail: { path: 'family-library/detail', params: { id: 'id!' } },
  FamilyLibraryDetailShare: {
    path: 'family-library-share/detail',
    screen: 'FamilyLibraryDetail',
    params: { id: 'id!', sharerNickName: 'text' },
  },
  FamilyLibrarySearchResult: { path: 'family-library/search-result', params: { keyword: 'text' } },
  FamilyLibraryManuImport: { path: 'family-library/manu-import', screen: 'FamilyLibraryItemEdit' },
  FamilyLibraryItemAdd: { path: 'family-library/add-item', screen: 'FamilyLibraryItemEdit' },
  FamilyLibraryItemEdit: { path: 'family-library/edit-item', inProgress: true, params: { id: 'id!' } },
  FamilyLibraryScan: {},
  FamilyLibraryScanResult: { params: { barcode: 'text!' } },
});

declare module '../app/navigation/types' {
  // Derived from the table above, so a new route is typed without a second entry.
  interface Routes extends NamesOf<typeof familyLibraryRoutes> {}
}
