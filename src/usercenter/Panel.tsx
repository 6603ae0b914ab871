import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';
import { List, createStyles, theme } from '../kit';

/** The content of a page of settings: panels, one below the other. */
export const Panels = ({ children }: { children: ReactNode }) => (
  <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
    {children}
  </ScrollView>
);

export const Panel = ({ children }: { children: ReactNode }) => <List style={styles.panel}>{children}</List>;

const styles = createStyles({
  content: { padding: theme.space_md, paddingBottom: 50, gap: theme.space_md },
  panel: { borderRadius: theme.radius_md, overflow: 'hidden' },
});
