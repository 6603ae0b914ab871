import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { ActivityIndicator, Header, createStyles, theme } from '../../kit';
import { isWeb } from '../../platform/flags';
import { useShop } from '../store/hooks';
import { useNavigation } from './hooks';

/** Most screens are there before anybody would read this. */
const PATIENCE = 300;

/** Stands while a screen's code comes over a slow line: with the way back, and a sign that something is coming. */
export function ArrivingScreen() {
  const { goBack } = useNavigation();
  const isAboveTabs = useShop(({ router }) => router.index > 0);
  // In a browser the page that was left has stood for a while already.
  const [isLate, setLate] = useState(isWeb && isAboveTabs);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), PATIENCE);
    return () => clearTimeout(timer);
  }, []);
  if (!isLate) return null;
  return (
    <View style={styles.page}>
      {isAboveTabs && <Header onGoBack={goBack} />}
      <ActivityIndicator size="large" style={styles.sign} />
    </View>
  );
}

const styles = createStyles({
  page: { flex: 1, backgroundColor: theme.fill_body },
  sign: { flex: 1, justifyContent: 'center' },
});
