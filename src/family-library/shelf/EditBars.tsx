import { View } from 'react-native';
import { useShop } from '../../app/hub';
import {
  HeaderButton,
  Modal,
  Pressable,
  Slide,
  Svg,
  Text,
  createStyles,
  rem,
  theme,
  topBar,
} from '../../kit';
import { SelectionMark } from './BookItem';
import { BAR_HEIGHT } from './BottomBar';
import type { EditMode } from './use-edit-mode';

const DELETE_BAR_SLIDE_MS = 600;

export const EditHeader = ({ edit }: { edit: EditMode }) => (
  <View style={[styles.header, topBar]}>
    <Pressable role="checkbox" name="全选" checked={edit.isAll} onPress={edit.toggleAll} style={styles.all}>
      <SelectionMark isSelected={edit.isAll} />
      <Text style={styles.allText}>全选</Text>
    </Pressable>
    <Text role="heading" aria-level={1} aria-live="polite" style={styles.title}>
      已选&nbsp;{edit.selectedIds?.length}&nbsp;本
    </Text>
    <View style={styles.done}>
      <HeaderButton primary onPress={edit.leave}>
        完成
      </HeaderButton>
    </View>
  </View>
);

export function DeleteBar({ edit }: { edit: EditMode }) {
  const hasChoice = !!edit.selectedIds?.length;
  return (
    <Slide isShown={!!edit.selectedIds} from="bottom" size={rem(BAR_HEIGHT)} durationMs={DELETE_BAR_SLIDE_MS}>
      <Pressable
        role="button"
        name="删除"
        disabled={!hasChoice}
        tight
        onPress={edit.askToDelete}
        style={styles.delete}
      >
        <Svg
          type="shanchusmall"
          size={24}
          color={hasChoice ? theme.brand_primary : theme.color_text_disabled}
        />
      </Pressable>
    </Slide>
  );
}

export function DeleteDialog({ edit }: { edit: EditMode }) {
  const progress = useShop(({ familyLibrary }) => familyLibrary.delProgressNum);
  const cancel = { text: '取消', onPress: edit.cancel, style: styles.cancel };
  return (
    <Modal
      visible={progress !== null && !!edit.selectedIds}
      name="删除藏书"
      // The back key doesn't interrupt a running deletion.
      onClose={() => progress || edit.cancel()}
      footer={progress ? [cancel] : [cancel, { text: '确定', type: 'default', onPress: edit.delBooks }]}
    >
      <Text aria-live="polite" style={styles.question}>
        {progress ? `正在删除${progress}/${edit.selectedIds?.length}...` : '确定删除选中的书籍？'}
      </Text>
    </Modal>
  );
}

const styles = createStyles({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: theme.space_md,
    backgroundColor: theme.header_bg_color,
  },
  all: { width: 72, alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', gap: 6 },
  allText: { fontSize: theme.font_size_heading },
  title: { flex: 1, fontSize: theme.header_title_size, fontWeight: '500', textAlign: 'center' },
  done: { width: 72, alignItems: 'flex-end' },
  delete: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  cancel: { color: theme.gray, backgroundColor: theme.white },
  question: { fontSize: theme.font_size_subtitle, textAlign: 'center' },
});
