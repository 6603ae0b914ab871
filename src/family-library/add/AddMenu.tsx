/*
 * Offers the ways to add a book through an action sheet and a search dialog. The parent owns
 * `step`: choosing search moves it from 'menu' to 'search', and closing either one sets it to
 * undefined.
 */
import { isWeb, useNavigation } from '../../app/hub';
import { ActionSheet } from '../../kit';
import { getAndPermission } from '../../platform/permissions';
import { FamilyLibrarySearchModal } from './SearchModal';

/** Which step of the menu is open. */
export type AddStep = 'menu' | 'search' | undefined;

interface AddMenuProps {
  step: AddStep;
  onStep(step: AddStep): void;
}

/** The menu for adding a book. */
export function FamilyLibraryAddMenu({ step, onStep }: AddMenuProps) {
  const { navigate, push } = useNavigation();
  const close = () => onStep(undefined);
  // The scan screen handles a denied permission itself.
  const scan = () => void getAndPermission('CAMERA').then(() => navigate('FamilyLibraryScan'));
  // On the web the sheet has two entries, without scanning.
  const actions = [
    ...(isWeb ? [] : [{ text: '扫条形码', onClick: scan }]),
    { text: '搜索书籍', onClick: () => onStep('search') },
    { text: '手动录入', onClick: () => navigate('FamilyLibraryItemAdd') },
  ];
  return (
    <>
      <ActionSheet visible={step === 'menu'} name="添加藏书" actions={actions} onClose={close} />
      <FamilyLibrarySearchModal
        visible={step === 'search'}
        onClose={close}
        onSearchInputSubmit={(keyword) => {
          // `push` keeps this screen underneath, so the dialog is closed first. Otherwise it would
          // still be open when the user comes back from the results.
          close();
          push('FamilyLibrarySearchResult', { keyword });
        }}
      />
    </>
  );
}
