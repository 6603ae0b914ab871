import { View, type StyleProp, type ViewStyle } from 'react-native';
import { Text, createStyles, theme } from '../../kit';

/** Above a block of recommended items. */
export default function RecommendHeader({ style }: { style?: StyleProp<ViewStyle> }) {
  return (
    <View style={[styles.header, style]}>
      <Text role="heading" style={styles.title}>
        为您推荐
      </Text>
    </View>
  );
}

const styles = createStyles({
  header: { flexDirection: 'row', alignItems: 'center', padding: 12 },
  title: { fontSize: theme.font_size_subtitle, lineHeight: 22, fontWeight: '600' },
});
