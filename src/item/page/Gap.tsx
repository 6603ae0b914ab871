import type { ReactNode } from 'react';
import { View } from 'react-native';
import { createStyles, theme } from '../../kit';

/** A block of the page with a grey gap above it. */
export const Gap = ({ children }: { children: ReactNode }) => <View style={styles.gap}>{children}</View>;

const styles = createStyles({ gap: { marginTop: 8, backgroundColor: theme.white } });
