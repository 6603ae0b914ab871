/*
 * Runs a screen's menus through a single sheet. `useActionSheet` keeps the open menu in state,
 * where undefined means closed, and returns the element to draw along with the functions that open
 * menus in it. Choosing a report's type takes a second menu, which opens after a delay.
 * `UgcActionModal` is the bare sheet, which can also hold other content.
 */
import { useState, type ReactNode } from 'react';
import { useDispatch } from '../../app/hub';
import { Modal, Pressable, ScrollView, Text, Toast, createStyles, getBorderStyle, theme } from '../../kit';
import type { PostReport } from '../records';
import { reportTypes } from '../tables';

export interface Action {
  /**
   * Also the React key, so it must differ within a menu.
   */
  text: string;
  isDestructive?: boolean;
  onClick(): void;
}

interface UgcActionModalProps {
  visible: boolean;
  title?: string;
  onCancel(): void;
  children: ReactNode;
}

/** A sheet that ends in "取消". */
export const UgcActionModal = ({ visible, title, onCancel, children }: UgcActionModalProps) => (
  <Modal popup visible={visible} name={title || '操作'} maskClosable onClose={onCancel}>
    {title ? <Text style={styles.title}>{title}</Text> : null}
    <ScrollView>{children}</ScrollView>
    <Pressable
      role="button"
      name="取消"
      feedback="shade"
      onPress={onCancel}
      style={[styles.row, styles.cancel]}
    >
      <Text style={styles.text}>取消</Text>
    </Pressable>
  </Modal>
);

interface Menu {
  title?: string;
  actions: readonly Action[];
}

function UgcActionSheet({ menu, onCancel }: { menu: Menu | undefined; onCancel(): void }) {
  return (
    <UgcActionModal visible={!!menu} title={menu?.title} onCancel={onCancel}>
      {menu?.actions.map(({ text, isDestructive, onClick }) => (
        <Pressable
          key={text}
          role="button"
          name={text}
          feedback="shade"
          tight
          onPress={() => {
            // Closing comes first: it sets the menu to undefined, and would wipe out a menu that
            // the action had just opened.
            onCancel();
            onClick();
          }}
          style={styles.row}
        >
          <Text style={[styles.text, isDestructive && styles.destructive]}>{text}</Text>
        </Pressable>
      ))}
    </UgcActionModal>
  );
}

/** Long enough for the sheet before it to leave. */
const NEXT_SHEET_MS = 300;

export type ActionSheet = ReturnType<typeof useActionSheet>;

/** A screen's one action sheet: draw `view`, and open menus in it. Every action closes it. */
export function useActionSheet() {
  const dispatch = useDispatch();
  // The setter itself is handed out as `show`, so opening a menu replaces the one before it.
  const [menu, show] = useState<Menu>();
  /** From an action of another sheet. */
  const showNext = (next: Menu) => void setTimeout(() => show(next), NEXT_SHEET_MS);

  // The position in `reportTypes` is what gets sent: the first text sends 0, the second 1.
  // Reordering that table changes what each choice reports.
  const report = (target: Omit<PostReport, 'reportType'>) =>
    showNext({
      title: '选择举报类型',
      actions: reportTypes.map((text, reportType) => ({
        text,
        // The empty handler ends a failed report here, without a success toast or an unhandled
        // rejection.
        onClick: () =>
          dispatch({ type: 'ugc/createReport', payload: { ...target, reportType } }).then(
            () => Toast.info('举报成功！我们会对相关内容进行核实。同时感谢您对社区的积极维护！'),
            () => {},
          ),
      })),
    });

  return { show, showNext, report, view: <UgcActionSheet menu={menu} onCancel={() => show(undefined)} /> };
}

export const confirmDeletion = (onConfirm: () => void) => Modal.confirm('确认删除?', '', onConfirm, '确认');

/**
 * `cancel` follows `row` in the style array and so overrides it. Its height of 62 is the row's 56
 * plus the 6 of the thick border.
 */
const styles = createStyles({
  title: { paddingVertical: theme.space_md, textAlign: 'center', color: theme.color_text_caption },
  row: { height: 56, alignItems: 'center', justifyContent: 'center', ...getBorderStyle('top') },
  cancel: { height: 62, borderTopWidth: 6, borderColor: theme.fill_grey },
  text: { fontSize: theme.font_size_subtitle },
  destructive: { color: theme.red },
});
