import { ModalButtons } from '../dialogs/ModalButtons';
import { createStyles } from '../styles';
import { theme } from '../theme';

/** The index is the server's gender code. */
export const genders = ['男', '女', '保密'] as const;

interface GenderPopupProps {
  setGender(code: number): void;
  onClose(): void;
}

/** The content of a sheet for picking a gender. The parent opens and closes the sheet. */
export const GenderPopup = ({ setGender, onClose }: GenderPopupProps) => (
  <ModalButtons
    buttons={[
      ...genders.map((text, code) => ({ text, onPress: () => setGender(code) })),
      { text: '取消', onPress: onClose, style: styles.cancel },
    ]}
    style={styles.rows}
  />
);

const styles = createStyles({
  rows: { borderTopWidth: 0 },
  cancel: { color: theme.color_text_secondary },
});
