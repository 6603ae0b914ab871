import type { ReactNode } from 'react';
import { View } from 'react-native';
import { createStyles, theme } from '../../kit';
import { SectionHeader, type HeaderSettings } from '../blocks/FloorHeader';
import type { PageServices } from '../page/contract';

interface GoodsSectionProps {
  settings: Partial<HeaderSettings>;
  gotoPage: PageServices['gotoPage'];
  /** The children have their own cards, so the section has no background. */
  isOpen?: boolean;
  children: ReactNode;
}

/** The frame of all goods sections: the heading, then the goods. */
export const GoodsSection = ({ settings, gotoPage, isOpen, children }: GoodsSectionProps) => (
  <View style={[styles.section, isOpen && styles.open]}>
    <SectionHeader settings={settings} gotoPage={gotoPage} />
    {children}
  </View>
);

const styles = createStyles({
  section: { paddingVertical: 12, gap: 12, backgroundColor: theme.white },
  open: { backgroundColor: 'transparent' },
});
