import { isWeb, useNavigation } from '../../app/hub';
import { Modal, Pressable, Text, createStyles, getBorderStyle, theme } from '../../kit';
import { getAndPermission } from '../../platform/permissions';
import { FamilyLibrarySearchModal } from './SearchModal';

/** What of the menu is open. */
export type AddStep = 'menu' | 'search' | undefined;

interface AddMenuProps {
  step: AddStep;
  onStep(step: AddStep): void;
}

/** The ways to add a book. */
export function FamilyLibraryAddMenu({ step, onStep }: AddMenuProps) {
  const { navigate, push } = useNavigation();
  const close = () => onStep(undefined);
  const scan = () => {
    close();
    // The scanner deals with a refusal itself.
    void getAndPermission('CAMERA').then(() => navigate('FamilyLibraryScan'));
  };
  const typeIn = () => {
    close();
    navigate('FamilyLibraryItemAdd');
  };
  return (
    <>
      <Modal popup maskClosable visible={step === 'menu'} name="添加藏书" onClose={close}>
        {!isWeb && <Line text="扫条形码" onPress={scan} />}
        <Line text="搜索书籍" onPress={() => onStep('search')} />
        <Line text="手动录入" onPress={typeIn} />
        <Line text="取消" isLast onPress={close} />
      </Modal>
      <FamilyLibrarySearchModal
        visible={step === 'search'}
        onClose={close}
        onSearchInputSubmit={(keyword) => {
          close();
          push('FamilyLibrarySearchResult', { keyword });
        }}
      />
    </>
  );
}

const Line = ({ text, isLast, onPress }: { text: string; isLast?: boolean; onPress(): void }) => (
  <Pressable
    role="button"
    name={text}
    feedback="shade"
    tight
    onPress={onPress}
    style={[styles.line, !isLast && getBorderStyle()]}
  >
    <Text style={[styles.text, isLast && styles.quiet]}>{text}</Text>
  </Pressable>
);

const styles = createStyles({
  line: { height: 56, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: theme.modal_button_font_size },
  quiet: { color: theme.gray },
});
