import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Button } from '../controls/Button';
import { createStyles, rem } from '../styles';
import { theme } from '../theme';
import { Modal } from './Modal';

interface PopupModalProps {
  visible: boolean;
  title: string;
  /** Called by the cross, the mask, and the lower button unless that has its own handler. */
  onClose(): void;
  closeSize?: number;
  maskClosable?: boolean;
  /** In the design's lengths. */
  bodyHeight?: number;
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
  closeSize,
  maskClosable = true,
  bodyHeight,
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
      closable
      closeSize={closeSize}
      maskClosable={maskClosable}
      onClose={onClose}
      bodyStyle={styles.sheet}
    >
      <View style={[styles.body, { height: rem(bodyHeight || 418) }]}>{children}</View>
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
  button: { marginVertical: theme.space_sm },
});
