import type { ReactNode } from 'react';
import { View } from 'react-native';
import { createStyles, theme } from '../../kit';
import { FloorHeader, type HeaderSettings } from '../blocks/FloorHeader';
import type { PageServices } from '../page/contract';

interface GoodsSectionProps {
  settings: Partial<HeaderSettings>;
  gotoPage: PageServices['gotoPage'];
  children: ReactNode;
}

/** The frame of all goods sections: the heading, then the goods. */
export const GoodsSection = ({ settings, gotoPage, children }: GoodsSectionProps) => (
  <View style={styles.section}>
    <FloorHeader settings={settings} gotoPage={gotoPage} />
    {children}
  </View>
);

const styles = createStyles({ section: { paddingVertical: 12, gap: 12, backgroundColor: theme.white } });
