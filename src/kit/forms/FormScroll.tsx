import { createContext, useCallback, useEffect, useRef, useState } from 'react';
import type { ReactNode } from 'react';
import { Keyboard, ScrollView, View } from 'react-native';
import type { StyleProp, TextInput, ViewStyle } from 'react-native';
import { coveredProps } from '../host/focus';
import { useKeyboardHeight } from '../host/keyboard';
import { KeyboardRoom, type KeyboardRoomHandle } from '../lists/KeyboardRoom';
import { createStyles } from '../styles';
import { FormLockContext } from './form-lock';

/** Called by each text field when it gets the focus. */
export const FocusedFieldContext = createContext<(field: TextInput) => void>(() => {});

interface FormScrollProps {
  children: ReactNode;
  /** Stays below the fields and above the keyboard, such as the submit button of a long form. */
  footer?: ReactNode;
  /** Fills the remaining height of the page. */
  fills?: boolean;
  onScroll?(offset: number): void;
  /**
   * Locks the fields while they are sent: the page closes with the answer, and a later change would be lost. By default,
   * that is while a button in the `footer` is loading.
   */
  isSending?: boolean;
  style?: StyleProp<ViewStyle>;
}

/**
 * Scrolls a form so that the focused field stays above the keyboard, along with the fields and the button
 * after it as far as they fit. A form that fits doesn't scroll.
 */
export function FormScroll({ children, footer, fills, onScroll, style, ...props }: FormScrollProps) {
  const [isLocked, setLocked] = useState(false);
  const { isSending = isLocked } = props;
  const keyboard = useKeyboardHeight();
  const scroller = useRef<ScrollView>(null);
  const frame = useRef<View>(null);
  const offset = useRef(0);
  const keyboardRoom = useRef<KeyboardRoomHandle>(null);
  const frameOf = useCallback(() => frame.current, []);
  const scrollBy = useCallback(
    (distance: number) => scroller.current?.scrollTo({ y: Math.max(0, offset.current + distance) }),
    [],
  );
  const showField = useCallback((field: TextInput) => keyboardRoom.current?.show(field), []);
  useEffect(() => {
    if (isSending) Keyboard.dismiss();
  }, [isSending]);

  return (
    <View style={[styles.form, fills && styles.filling, style, { paddingBottom: keyboard }]}>
      <View
        ref={frame}
        {...coveredProps(isSending)}
        style={[styles.form, fills && styles.filling, isSending && styles.locked]}
      >
        <ScrollView
          ref={scroller}
          contentContainerStyle={fills && styles.filling}
          keyboardShouldPersistTaps="handled"
          alwaysBounceVertical={false}
          scrollEventThrottle={32}
          onScroll={({ nativeEvent }) => {
            offset.current = nativeEvent.contentOffset.y;
            onScroll?.(offset.current);
          }}
        >
          <FocusedFieldContext value={showField}>{children}</FocusedFieldContext>
          <KeyboardRoom ref={keyboardRoom} frameOf={frameOf} scrollBy={scrollBy} isForm />
        </ScrollView>
      </View>
      <FormLockContext value={setLocked}>{footer}</FormLockContext>
    </View>
  );
}

const styles = createStyles({
  form: { flexShrink: 1 },
  filling: { flexGrow: 1 },
  locked: { pointerEvents: 'none' },
});
