import { render, screen } from '@testing-library/react';
import type { ReactNode } from 'react';
import { expect, test, vi } from 'vitest';
import { Text } from '../../kit';
import { FamilyLibraryBookGrid } from './BookGrid';

// Keeps the rest of the hub real and replaces just this hook.
vi.mock('../../app/hub', async (original) => ({ ...(await original<object>()), useReloadBack() {} }));
vi.mock('../services', () => ({
  getBookList: async () => ({ data: [{ id: 1, bookName: '呐喊' }], total: 1 }),
}));
// Without `selectedIds`, the grid is outside edit mode.
vi.mock('./use-edit-mode', () => ({ useEditMode: () => ({}) }));
vi.mock('./EditBars', () => ({ DeleteDialog: () => null, DeleteBar: () => null }));
// Passes on nothing but the children, so no text from the bar gets into the compared content.
vi.mock('./LibraryPage', () => ({
  LibraryPage: ({ children }: { children: ReactNode }) => children,
  FamilyLibraryEmpty: () => null,
}));

test("the host's header stands above the first book", async () => {
  const { container } = render(
    <FamilyLibraryBookGrid
      library={{ pageType: { type: 'curUser' } }}
      onToggleMode={() => {}}
      renderListHeader={<Text>书房</Text>}
    />,
  );
  // The rows come from a promise, so wait for the first book.
  await screen.findByText('呐喊');
  expect(container.textContent).toMatch(/^书房呐喊/);
});
