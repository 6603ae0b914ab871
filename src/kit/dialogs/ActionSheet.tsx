import type { ReactNode } from 'react';
import { Pressable } from '../basics/Pressable';
import { ScrollView } from '../basics/ScrollView';
import { Text } from '../basics/Text';
import { createStyles, getBorderStyle } from '../styles';
import { theme } from '../theme';
import { Modal } from './Modal';

export interface SheetAction {
  text: string;
  isDestructive?: boolean;
  onClick(): void;
}

interface ActionSheetProps {
  visible: boolean;
  title?: string;
  /** The accessible name when there is no title. */
  name?: string;
  /** Each action calls `onClose` before its own handler. */
  actions?: readonly SheetAction[];
  onClose(): void;
  /** Custom content, for options that aren't text rows. */
  children?: ReactNode;
}

/** A sheet that lists actions, followed by "取消". */
export const ActionSheet = ({
  visible,
  title,
  name = '操作',
  actions,
  onClose,
  children,
}: ActionSheetProps) => (
  <Modal popup visible={visible} name={title || name} maskClosable onClose={onClose}>
    {title ? <Text style={styles.title}>{title}</Text> : null}
    <ScrollView>
      {actions?.map(({ text, isDestructive, onClick }) => (
        <Pressable
          key={text}
          role="button"
          name={text}
          feedback="shade"
          tight
          onPress={() => {
            onClose();
            onClick();
          }}
          style={styles.row}
        >
          <Text style={[styles.text, isDestructive && styles.destructive]}>{text}</Text>
        </Pressable>
      ))}
      {children}
    </ScrollView>
    <Pressable
      role="button"
      name="取消"
      feedback="shade"
      onPress={onClose}
      style={[styles.row, styles.cancel]}
    >
      <Text style={styles.text}>取消</Text>
    </Pressable>
  </Modal>
);

const styles = createStyles({
  title: { paddingVertical: theme.space_md, textAlign: 'center', color: theme.color_text_caption },
  row: { height: 56, alignItems: 'center', justifyContent: 'center', ...getBorderStyle('top') },
  cancel: { height: 62, borderTopWidth: 6, borderColor: theme.fill_grey },
  text: { fontSize: theme.font_size_subtitle },
  destructive: { color: theme.red },
});
