import type { ReactNode } from 'react';
import { View } from 'react-native';
import { NavLine, Text, createStyles, theme } from '../../kit';

interface ItemRowProps {
  label: string;
  /** The row's content as text, for assistive tech. */
  summary: readonly (string | undefined)[];
  onClick(): void;
  children: ReactNode;
}

/** A labelled row of the item page that opens a sheet. */
export const ItemRow = ({ label, summary, onClick, children }: ItemRowProps) => (
  <NavLine
    hideBorder
    name={[label, ...summary].filter(Boolean).join('，')}
    onClick={onClick}
    navLineRightStyle={styles.nothing}
  >
    <View style={styles.row}>
      <Text style={styles.label}>{label}</Text>
      <View style={styles.content}>{children}</View>
    </View>
  </NavLine>
);

const styles = createStyles({
  nothing: { flexGrow: 0 },
  row: { flexDirection: 'row', gap: theme.space_md },
  label: { color: theme.color_text_secondary },
  content: { flex: 1, justifyContent: 'center', gap: 6 },
});
