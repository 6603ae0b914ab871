import { ActivityIndicator as Spinner, StyleSheet, View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { Text } from '../basics/Text';
import { createStyles } from '../styles';
import { theme } from '../theme';

interface ActivityIndicatorProps {
  animating?: boolean;
  /** Shows the spinner in a dark box in the middle of the page, without blocking touches. */
  toast?: boolean;
  text?: string;
  size?: 'small' | 'large' | number;
  color?: string;
  style?: StyleProp<ViewStyle>;
}

export function ActivityIndicator({
  animating = true,
  toast,
  text,
  size = toast ? 'large' : 'small',
  color = toast ? theme.white : theme.gray,
  style,
}: ActivityIndicatorProps) {
  if (!animating) return null;
  const spinner = <Spinner aria-label={text || '加载中'} size={size} color={color} />;
  if (!toast) {
    if (!text) return <View style={style}>{spinner}</View>;
    return (
      <View style={[styles.line, style]}>
        {spinner}
        <Text kind="note">{text}</Text>
      </View>
    );
  }
  return (
    <View style={[StyleSheet.absoluteFill, styles.over, style]} pointerEvents="none">
      <View style={styles.box}>
        {spinner}
        {text ? <Text style={styles.text}>{text}</Text> : null}
      </View>
    </View>
  );
}

const styles = createStyles({
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  over: { alignItems: 'center', justifyContent: 'center', zIndex: 10 },
  box: {
    minWidth: 88,
    minHeight: 88,
    padding: 16,
    gap: 8,
    borderRadius: theme.radius_md,
    backgroundColor: theme.fill_toast,
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: { color: theme.white },
});
