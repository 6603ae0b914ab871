/*
 * Lays examples out as cards, one for each entry of a record, with the entry's key as heading and
 * its component as content.
 */
import type { ComponentType, ReactNode } from 'react';
import { View } from 'react-native';
import { createStyles } from '../styles';
import { Text } from '../basics/Text';
import { theme } from '../theme';

/**
 * Items wrap onto a new line when the width runs out, with the same gap between lines as between
 * items.
 */
export const Row = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

/** Titled cards under each other. */
export const Sections = ({ of }: { of: Record<string, ComponentType> }) => (
  <View style={styles.page}>
    {Object.entries(of).map(([title, Example]) => (
      <View key={title} style={styles.card}>
        <Text kind="heading" role="heading" aria-level={2}>
          {title}
        </Text>
        <Example />
      </View>
    ))}
  </View>
);

/**
 * Spacing between cards and within them comes from `gap`, so examples need no outer margins.
 */
const styles = createStyles({
  page: { padding: 12, gap: 12 },
  card: { padding: 12, gap: 12, borderRadius: theme.radius_md, backgroundColor: theme.white },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
});
