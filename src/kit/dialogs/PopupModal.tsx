import type { ReactNode } from 'react';
import { View } from 'react-native';
import { ScrollView } from '../basics/ScrollView';
import { Text } from '../basics/Text';
import { Button } from '../controls/Button';
import { createStyles, rem } from '../styles';
import { theme } from '../theme';
import { Modal } from './Modal';

interface PopupNote {
  key: string | number;
  title?: string;
  content: string;
}

interface PopupModalProps {
  visible: boolean;
  title: string;
  /** Called by the close button, the mask, and the bottom button unless that has its own handler. */
  onClose(): void;
  hasClose?: boolean;
  closeSize?: number;
  maskClosable?: boolean;
  /** In design units. */
  bodyHeight?: number;
  /** Notes to show instead of the children. */
  lists?: readonly PopupNote[];
  children?: ReactNode;
  hideBottomButton?: boolean;
  bottomTitle?: string;
  bottomClick?(): void;
}

/** A sheet with a title, a body of fixed height and one button. */
export function PopupModal({
  visible,
  title,
  onClose,
  hasClose = true,
  closeSize,
  maskClosable = true,
  bodyHeight,
  lists,
  children,
  hideBottomButton,
  bottomTitle = '完成',
  bottomClick = onClose,
}: PopupModalProps) {
  return (
    <Modal
      popup
      visible={visible}
      title={title}
      closable={hasClose}
      closeSize={closeSize}
      maskClosable={maskClosable}
      onClose={onClose}
      bodyStyle={styles.sheet}
    >
      <View style={[styles.body, { height: rem(bodyHeight || 418) }]}>
        {lists?.length ? (
          <ScrollView>
            {lists.map((note) => (
              <View key={note.key} style={styles.note}>
                {note.title ? <Text kind="heading">{note.title}</Text> : null}
                <Text style={styles.content}>{note.content}</Text>
              </View>
            ))}
          </ScrollView>
        ) : (
          children
        )}
      </View>
      {hideBottomButton ? null : (
        <Button type="primary" size="large" onClick={bottomClick} style={styles.button}>
          {bottomTitle}
        </Button>
      )}
    </Modal>
  );
}

const styles = createStyles({
  sheet: { paddingHorizontal: theme.space_md },
  body: { flexShrink: 1 },
  note: { paddingVertical: theme.space_md, gap: theme.space_xs },
  content: { color: theme.color_text_secondary },
  button: { marginVertical: theme.space_sm },
});
