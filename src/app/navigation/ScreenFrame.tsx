import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Header, createStyles, theme } from '../../kit';
import { useShop } from '../store/hooks';
import { useNavigation } from './hooks';

/** The frame of a screen's placeholder. Above the tabs it has a back button. */
export function ScreenFrame({ title, children }: { title?: string; children: ReactNode }) {
  const { goBack } = useNavigation();
  const isAboveTabs = useShop(({ router }) => router.index > 0);
  return (
    <View style={styles.page}>
      {isAboveTabs && <Header title={title} onGoBack={goBack} />}
      {children}
    </View>
  );
}

const styles = createStyles({ page: { flex: 1, backgroundColor: theme.fill_body } });
