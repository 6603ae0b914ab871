/*
 * Sets its children in a dark card of fixed height with two large rings as decoration. The rings
 * are positioned absolutely, so they take no room from the centred children, and they come first
 * so that the children are painted over them.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { createStyles, gradient, theme } from '../../kit';

/** The dark card at the top of the member pages. */
export const MemberCard = ({ children }: { children: ReactNode }) => (
  <View style={styles.card}>
    <View style={[styles.ring, styles.upper]} />
    <View style={[styles.ring, styles.lower]} />
    {children}
  </View>
);

/**
 * Negative offsets push the rings past the card's edges, and overflow: 'hidden' cuts them down to
 * arcs. The ring's radius has to stay half its size, 110 of 220, for a full circle.
 */
const styles = createStyles({
  card: {
    height: 240,
    justifyContent: 'center',
    margin: theme.space_md,
    borderRadius: theme.radius_md,
    backgroundColor: theme.dark,
    ...gradient('linear-gradient(135deg, #2B2622, #6B4A35)'),
    overflow: 'hidden',
  },
  ring: {
    position: 'absolute',
    width: 220,
    height: 220,
    borderRadius: 110,
    borderWidth: 26,
    borderColor: 'rgba(247, 220, 160, 0.07)',
  },
  upper: { top: -110, right: -60 },
  lower: { bottom: -130, left: -70 },
});
