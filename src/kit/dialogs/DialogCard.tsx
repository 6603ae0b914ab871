import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { ScrollView } from '../basics/ScrollView';
import { Text } from '../basics/Text';
import { statusBar } from '../edges';
import type { Entrance } from '../host/appear-props';
import { createStyles, rem } from '../styles';
import { theme } from '../theme';
import { Dialog } from './Dialog';
import { ModalButtons } from './ModalButtons';
import type { ModalButton } from './ModalButtons';

export const textOf = (content: ReactNode) => (typeof content === 'string' ? content : undefined);

interface DialogCardProps {
  role?: 'dialog' | 'alertdialog';
  name: string;
  title?: ReactNode;
  entrance?: Entrance;
  onDismiss?(): void;
  buttons?: readonly ModalButton[];
  style?: StyleProp<ViewStyle>;
  bodyStyle?: StyleProp<ViewStyle>;
  cross?: ReactNode;
  children?: ReactNode;
}

/** The white dialog card in the middle of the screen, with title, content and buttons. */
export function DialogCard({
  title,
  entrance = 'pop',
  buttons,
  style,
  bodyStyle,
  cross,
  children,
  ...rest
}: DialogCardProps) {
  const body = StyleSheet.flatten(bodyStyle);
  // The clock's height at both ends, so that the card stays in the middle.
  const belowClock = { paddingVertical: Math.max(rem(theme.space_xl), statusBar) };
  return (
    <View style={[styles.centre, belowClock]} pointerEvents="box-none">
      <Dialog {...rest} entrance={entrance} style={[styles.card, style]}>
        {title ? (
          <View style={[styles.title, Boolean(cross) && styles.besideCross]}>
            {textOf(title) ? <Text style={styles.titleText}>{title}</Text> : title}
          </View>
        ) : null}
        <ScrollView
          style={styles.scroll}
          contentContainerStyle={[styles.body, !title && styles.untitled, body, !title && { marginTop: 0 }]}
          keyboardShouldPersistTaps="handled"
        >
          {children}
        </ScrollView>
        {buttons?.length ? <ModalButtons buttons={buttons} /> : null}
        {cross}
      </Dialog>
    </View>
  );
}

const styles = createStyles({
  centre: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: theme.space_xl },
  card: {
    width: 286,
    maxWidth: '100%',
    maxHeight: '100%',
    borderRadius: theme.custom_alert_radius,
    backgroundColor: theme.white,
    overflow: 'hidden',
  },
  title: { paddingTop: 20, paddingHorizontal: 20, alignItems: 'center' },
  besideCross: { paddingHorizontal: 40 },
  titleText: { fontSize: theme.font_size_title, fontWeight: '600', textAlign: 'center' },
  scroll: { flexGrow: 0, flexShrink: 1 },
  body: { paddingTop: 10, paddingBottom: 20, paddingHorizontal: 20 },
  untitled: { paddingTop: theme.modal_title_empty_space, paddingBottom: theme.modal_title_empty_space },
});
