import { use, type ReactNode } from 'react';
import { View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { IsStaleContext } from '../../app/hub';
import { ActivityIndicator, Button, FootBar, createStyles, theme } from '../../kit';
import type { Operate } from '../config/operates';

interface OperateButtonsProps<Row> {
  operations: readonly Row[];
  onPress(operate: Row): void;
  /** What one of them has started is still running: they all wait for it. */
  isBusy?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A right-aligned row of buttons for an order, a line or an after-sale request. */
export function OperateButtons<Row extends Operate>(props: OperateButtonsProps<Row>) {
  const { operations, onPress, isBusy, style } = props;
  const isStale = use(IsStaleContext);
  if (!operations.length) return null;
  return (
    <View style={[styles.row, style]}>
      {isBusy && <ActivityIndicator />}
      {operations.map((operate) => (
        <Button
          key={operate.value}
          size="small"
          type={operate.highLight ? 'primary' : 'default'}
          disabled={operate.disabled || isStale || isBusy}
          onClick={() => onPress(operate)}
          style={styles.button}
          textStyle={operate.value === 'buyerRefundApplying' && styles.waiting}
        >
          {operate.name}
        </Button>
      ))}
    </View>
  );
}

/** The same buttons as a page's bottom bar, with the children on the left. */
export function OperateBar<Row extends Operate>({
  children,
  ...buttons
}: OperateButtonsProps<Row> & { children?: ReactNode }) {
  if (!buttons.operations.length) return null;
  return (
    <FootBar>
      {children ? <View style={styles.aside}>{children}</View> : null}
      <OperateButtons {...buttons} style={children ? styles.kept : styles.aside} />
    </FootBar>
  );
}

const styles = createStyles({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: theme.space_sm,
  },
  button: { minWidth: 74, height: 30, paddingHorizontal: 9, borderRadius: 15 },
  waiting: { color: theme.gray },
  aside: { flex: 1, paddingVertical: theme.space_xs },
  kept: { flexWrap: 'nowrap' },
});
