import type { ReactNode } from 'react';
import { Text } from '../basics/Text';
import { closeLayer, newLayerId, putLayer } from '../host/layers';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { DialogCard, textOf } from './DialogCard';
import { Mask } from './Mask';
import type { ModalButton } from './ModalButtons';

/** Escape and the back key act as the dismissing button; an alert without one stays open. */
const dismissButtonOf = (buttons: readonly ModalButton[]) =>
  buttons.find(({ text }) => text.startsWith('取消')) ?? buttons.find(({ onPress }) => !onPress);

const open = new Set<() => void>();
/** Closes all alerts without an answer, for when the signed-in user has changed. */
export const closeAlerts = () => open.forEach((close) => close());

/** Shows an alert above everything else. Each button closes it and then calls its `onPress`. */
export function alert(title: ReactNode, content?: ReactNode, buttons: readonly ModalButton[] = []) {
  const id = newLayerId();
  const close = () => {
    open.delete(close);
    closeLayer(id);
  };
  open.add(close);
  const answers = (buttons.length ? buttons : [{ text: '确定' }]).map((button) => ({
    ...button,
    onPress() {
      close();
      button.onPress?.();
    },
  }));
  const dismissButton = dismissButtonOf(buttons.length ? buttons : [{ text: '确定' }]);
  const dismiss = answers.find(({ text }) => text === dismissButton?.text)?.onPress;
  putLayer(
    id,
    <>
      <Mask />
      <DialogCard
        role="alertdialog"
        name={textOf(title) || textOf(content) || '提示'}
        title={content ? title : undefined}
        buttons={answers}
        onDismiss={dismiss}
      >
        {/* An alert with a title alone shows it as its text. */}
        {textOf(content || title) ? <Text style={styles.words}>{content || title}</Text> : content || title}
      </DialogCard>
    </>,
  );
  return { close };
}

/** Asks for confirmation, with the buttons "取消" and `yes`. */
export const confirm = (title: ReactNode, content: ReactNode, onYes: () => unknown, yes = '确定') =>
  alert(title, content, [{ text: '取消' }, { text: yes, onPress: onYes }]);

const styles = createStyles({
  words: { fontSize: theme.font_size_heading, color: theme.color_text_base, textAlign: 'center' },
});
