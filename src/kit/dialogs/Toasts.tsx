import { useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '../basics/Text';
import { Svg } from '../icons/Svg';
import { ActivityIndicator } from '../marks/ActivityIndicator';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { shownToasts, watchToasts } from './Toast';
import type { ToastKind } from './Toast';

const icons = {
  success: 'duigou',
  fail: 'close',
  offline: 'close',
  info: undefined,
  loading: undefined,
} as const;

export function Toasts() {
  const { plain, rich } = useSyncExternalStore(watchToasts, shownToasts, shownToasts);
  return (
    <View
      aria-live="polite"
      role="status"
      pointerEvents={rich?.mask ? 'auto' : 'none'}
      style={[StyleSheet.absoluteFill, styles.layer]}
    >
      {rich && (
        <View style={[styles.box, rich.kind !== 'info' && styles.tall]}>
          <Sign kind={rich.kind} />
          {typeof rich.text === 'string'
            ? rich.text && <Text style={styles.text}>{rich.text}</Text>
            : rich.text}
        </View>
      )}
      {plain ? (
        <View style={[styles.box, styles.plain]}>
          <Text style={styles.text}>{plain}</Text>
        </View>
      ) : null}
    </View>
  );
}

function Sign({ kind }: { kind: ToastKind }) {
  if (kind === 'loading') return <ActivityIndicator color={theme.white} size={32} />;
  const icon = icons[kind];
  return icon ? <Svg type={icon} size={32} color={theme.white} /> : null;
}

const styles = createStyles({
  layer: { alignItems: 'center', justifyContent: 'center' },
  box: {
    maxWidth: 260,
    paddingVertical: 10,
    paddingHorizontal: 16,
    borderRadius: theme.radius_md,
    backgroundColor: theme.fill_toast,
    alignItems: 'center',
    gap: 8,
  },
  // The middle belongs to the retry button of a page that failed to load, which this toast often reports.
  plain: { position: 'absolute', top: '30%' },
  tall: { minWidth: 116, minHeight: 104, paddingVertical: 18, justifyContent: 'center' },
  // The maximum breaks a long Latin word, which would overflow the centred box at both sides.
  text: { maxWidth: '100%', color: theme.white, fontSize: theme.font_size_base, textAlign: 'center' },
});
