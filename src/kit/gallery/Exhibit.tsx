/*
 * Provides the layout shared by the gallery's pages: a scrolling column of cards, each with a
 * heading, the control's name and its samples. A page nests them as `Chapter`, `Exhibit` and, for
 * samples side by side, `Line`.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { ScrollView } from '../basics/ScrollView';
import { Text } from '../basics/Text';
import { createStyles } from '../styles';
import { theme } from '../theme';

/**
 * The outer style makes the scroll view fill its parent; gaps and padding belong to the content
 * style, so they scroll along with the cards.
 */
export const Chapter = ({ children }: { children: ReactNode }) => (
  <ScrollView style={styles.scroll} contentContainerStyle={styles.chapter}>
    {children}
  </ScrollView>
);

interface ExhibitProps {
  /** The control's exported name. */
  name: string;
  /**
   * Rendered as a level 2 heading, so screen readers can jump from card to card.
   */
  title: string;
  /** Spans the card's full width, without padding. */
  wide?: boolean;
  children: ReactNode;
}

/** A card with one control in its states. */
export const Exhibit = ({ name, title, wide, children }: ExhibitProps) => (
  <View style={styles.card}>
    <View style={styles.head}>
      <Text kind="heading" role="heading" aria-level={2}>
        {title}
      </Text>
      <Text kind="note">{name}</Text>
    </View>
    <View style={wide ? styles.wide : styles.content}>{children}</View>
  </View>
);

/** Shows a control's states side by side. */
export const Line = ({ children }: { children: ReactNode }) => <View style={styles.line}>{children}</View>;

/**
 * `overflow` clips samples at the card's rounded corners, which matters for wide ones that touch
 * the edges. `wide` drops only the horizontal padding of `content`.
 */
const styles = createStyles({
  scroll: { flex: 1 },
  chapter: { gap: theme.space_md, padding: theme.space_md, paddingBottom: theme.space_xl },
  card: { borderRadius: theme.radius_md, backgroundColor: theme.white, overflow: 'hidden' },
  head: {
    flexDirection: 'row',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    paddingTop: theme.space_md,
    paddingHorizontal: theme.space_md,
  },
  content: { gap: theme.space_md, padding: theme.space_md },
  wide: { gap: theme.space_md, paddingVertical: theme.space_md },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: theme.space_md },
});
