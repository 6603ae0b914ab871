import { useEffectEvent, useLayoutEffect } from 'react';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { Pressable } from '../basics/Pressable';
import { Text } from '../basics/Text';
import { safeBottom, statusBar } from '../edges';
import type { Entrance } from '../host/appear-props';
import { Layer } from '../host/Layer';
import { Svg } from '../icons/Svg';
import { useIsFocused } from '../shell';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { alert, confirm } from './alert';
import { Dialog } from './Dialog';
import { DialogCard, textOf } from './DialogCard';
import { Mask } from './Mask';
import { ModalButtons } from './ModalButtons';
import type { ModalButton } from './ModalButtons';
import { dispatch, registerModal } from './open-modals';

export interface ModalProps {
  visible: boolean;
  /** Shows a bottom sheet instead of a centred card. */
  popup?: boolean;
  /** Shows a full-height sheet at the right edge. */
  side?: boolean;
  title?: ReactNode;
  /** The accessible name when the title isn't a string. */
  name?: string;
  animationType?: Entrance;
  /** A tap on the mask calls `onClose`. */
  maskClosable?: boolean;
  /** Shows a close button. */
  closable?: boolean;
  closeSize?: number;
  /**
   * The parent should hide the modal. Called for the close button, the mask, Escape, the back key and
   * `Modal.dispatch`.
   */
  onClose?(): void;
  /** These buttons only call their `onPress`; they don't close the modal. */
  footer?: readonly ModalButton[];
  style?: StyleProp<ViewStyle>;
  bodyStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

export function Modal({
  visible,
  popup,
  side,
  title,
  name = textOf(title) ?? '弹窗',
  animationType,
  maskClosable,
  closable,
  closeSize = 16,
  onClose,
  footer,
  style,
  bodyStyle,
  children,
}: ModalProps) {
  const askToClose = useEffectEvent(() => onClose?.());
  const isShown = useIsFocused() && visible;
  useLayoutEffect(() => (isShown ? registerModal(() => askToClose()) : undefined), [isShown]);

  const cross = closable && (
    <Pressable role="button" name="关闭" onPress={onClose} style={[styles.cross, side && { top: statusBar }]}>
      <Svg type="close" size={closeSize} color={theme.black} />
    </Pressable>
  );
  return (
    <Layer visible={visible}>
      <Mask onPress={maskClosable ? onClose : undefined} />
      {popup || side ? (
        <View style={styles.bottom} pointerEvents="box-none">
          <Dialog
            name={name}
            entrance={animationType ?? (side ? 'slide-left' : 'slide-up')}
            onDismiss={onClose}
            style={[
              styles.sheet,
              side
                ? [styles.side, { paddingTop: statusBar }]
                : // Below the clock, even if the keyboard leaves little room.
                  [styles.rounded, { marginTop: statusBar }],
              style,
            ]}
          >
            {textOf(title) ? <Text style={styles.title}>{title}</Text> : title}
            <View style={[styles.body, side && styles.fill, bodyStyle]}>{children}</View>
            {footer?.length ? <ModalButtons buttons={footer} /> : null}
            {cross}
          </Dialog>
        </View>
      ) : (
        <DialogCard
          name={name}
          title={title}
          entrance={animationType}
          onDismiss={onClose}
          buttons={footer}
          style={style}
          bodyStyle={bodyStyle}
          cross={cross}
        >
          {children}
        </DialogCard>
      )}
    </Layer>
  );
}

Modal.alert = alert;
Modal.confirm = confirm;
Modal.dispatch = dispatch;

const styles = createStyles({
  bottom: { flex: 1, justifyContent: 'flex-end' },
  sheet: {
    flexShrink: 1,
    maxHeight: '100%',
    paddingBottom: safeBottom,
    backgroundColor: theme.white,
    overflow: 'hidden',
  },
  rounded: { borderTopLeftRadius: theme.radius_lg, borderTopRightRadius: theme.radius_lg },
  side: { width: '88%', height: '100%', alignSelf: 'flex-end' },
  fill: { flex: 1, minHeight: 0 },
  title: {
    paddingVertical: 14,
    paddingHorizontal: 44,
    fontSize: theme.font_size_heading,
    fontWeight: '600',
    textAlign: 'center',
  },
  body: { flexShrink: 1 },
  cross: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
