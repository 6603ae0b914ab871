import { View } from 'react-native';
import { Button, Text, createStyles, theme } from '../../kit';
import { useNavigation } from './hooks';

export function ScreenFailure({ onRetry }: { onRetry: () => void }) {
  const { goBack } = useNavigation();
  return (
    <View style={styles.page}>
      <Text style={styles.text}>页面没有打开，请重试</Text>
      <Button type="primary" onClick={onRetry}>
        重试
      </Button>
      <Button onClick={goBack}>返回</Button>
    </View>
  );
}

const styles = createStyles({
  page: { flex: 1, justifyContent: 'center', padding: 48, gap: 12, backgroundColor: theme.fill_body },
  text: { textAlign: 'center', color: theme.color_text_secondary, marginBottom: 12 },
});
