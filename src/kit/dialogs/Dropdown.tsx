import { useEffect, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { coveredProps, focusedElement, returnFocus } from '../host/focus';
import { shieldTaps } from '../host/layers';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { Dialog } from './Dialog';
import { Mask } from './Mask';

interface DropdownProps {
  /** The panel's accessible name. Changing it reopens the panel. */
  name: string;
  /** The open panel's content; null while closed. */
  panel: ReactNode;
  onClose(): void;
  /** The part of the page that the panel covers. */
  children: ReactNode;
}

/** A panel that drops down from the bar above it. Unlike a sheet, it leaves that bar usable. */
export function Dropdown({ name, panel, onClose, children }: DropdownProps) {
  return (
    <View style={styles.area}>
      <View style={styles.area} {...coveredProps(!!panel)}>
        {children}
      </View>
      {panel ? (
        <View style={StyleSheet.absoluteFill}>
          <Mask onPress={onClose} />
          <Panel key={name} {...{ name, panel, onClose }} />
        </View>
      ) : null}
    </View>
  );
}

function Panel({ name, panel, onClose }: Omit<DropdownProps, 'children'>) {
  const [opener] = useState(focusedElement);
  useEffect(() => {
    shieldTaps();
    return () => {
      returnFocus(opener);
      shieldTaps();
    };
  }, [opener]);
  return (
    <Dialog name={name} entrance="slide-down" onDismiss={onClose} style={styles.panel}>
      {panel}
    </Dialog>
  );
}

const styles = createStyles({
  area: { flex: 1, minHeight: 0, overflow: 'hidden' },
  panel: {
    maxHeight: '85%',
    borderBottomLeftRadius: theme.radius_lg,
    borderBottomRightRadius: theme.radius_lg,
    backgroundColor: theme.white,
    overflow: 'hidden',
  },
});
