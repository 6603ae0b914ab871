import { View } from 'react-native';
import { Header, Text, createStyles, theme } from '../../kit';
import { useNavigation } from './hooks';

/** Stands where the shop has a route but no screen yet. */
export function UnbuiltScreen() {
  const { route, goBack } = useNavigation();
  return (
    <View style={styles.page}>
      <Header title={route.routeName} onGoBack={goBack} />
      <Text style={styles.text}>{route.routeName}</Text>
    </View>
  );
}

const styles = createStyles({
  page: { flex: 1, backgroundColor: theme.fill_body },
  text: { margin: 24, textAlign: 'center', color: theme.color_text_secondary },
});
