import { View, type ImageSourcePropType, type StyleProp, type ViewStyle } from 'react-native';
import { Image, Pressable, Svg, Text, createStyles, theme } from '../../kit';

interface RecommendHeaderProps {
  /** The title as a picture. */
  titleSrc?: ImageSourcePropType | { uri?: string };
  titleText?: string;
  /** What the title picture says. */
  name?: string;
  hasMore?: boolean;
  onMore?(): void;
  style?: StyleProp<ViewStyle>;
}

/** Above a block of recommended items. */
export default function RecommendHeader({
  titleSrc,
  titleText,
  name = '为您推荐',
  hasMore = true,
  onMore,
  style,
}: RecommendHeaderProps) {
  return (
    <View style={[styles.header, !!titleText && styles.lettered, style]}>
      {titleSrc ? <Image source={titleSrc} name={titleText ? '' : name} style={styles.picture} /> : null}
      {titleText ? (
        <Text role="heading" style={styles.title}>
          {titleText}
        </Text>
      ) : null}
      <View style={styles.space} />
      {hasMore && (
        <Pressable role="button" name="更多" onPress={onMore} style={styles.more}>
          <Text kind="note">更多</Text>
          <Svg type="loucenggengduo" size="xs" />
        </Pressable>
      )}
    </View>
  );
}

const styles = createStyles({
  header: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 12, paddingVertical: 5 },
  lettered: { paddingHorizontal: 20, paddingVertical: 12, backgroundColor: theme.white },
  picture: { width: 67, height: 17 },
  title: { fontSize: theme.font_size_subtitle, lineHeight: 22, fontWeight: '600' },
  space: { flex: 1 },
  more: { width: 80, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
});
