/*
 * Shows pickup codes on a white card in a modal, with a round close button under the card. The
 * button and the modal itself both report to `onClose`; the caller owns `visible` and has to
 * change it.
 */
import { View } from 'react-native';
import { Modal, Pressable, Svg, createStyles, theme } from '../../kit';
import SweepCode from './SweepCode';

interface PickupCodeModalProps {
  codes: Readonly<Record<string, string>>;
  visible: boolean;
  onClose(): void;
}

export const PickupCodeModal = ({ codes, visible, onClose }: PickupCodeModalProps) => (
  <Modal
    visible={visible}
    name="提货码"
    maskClosable
    onClose={onClose}
    style={styles.frame}
    bodyStyle={styles.body}
  >
    <View style={styles.card}>
      <SweepCode data={codes} />
    </View>
    <Pressable role="button" name="关闭" onPress={onClose} style={styles.close}>
      <Svg type="close" size={22} color={theme.white} />
    </Pressable>
  </Modal>
);

/**
 * The frame is transparent, so only the card and the button are seen. The button's radius of 24 is
 * half its side of 48, which makes it a circle.
 */
const styles = createStyles({
  frame: { width: 300, backgroundColor: 'transparent' },
  body: { alignItems: 'center', paddingHorizontal: 0 },
  card: { width: 270, padding: theme.space_md, borderRadius: 10, backgroundColor: theme.white },
  close: {
    width: 48,
    height: 48,
    marginTop: 36,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.fill_mask,
  },
});
