import { View, type ImageSourcePropType, type StyleProp, type ViewStyle } from 'react-native';
import { Image, Pressable, Svg, Text, createStyles, theme } from '../../kit';

interface RecommendHeaderProps {
  /** A picture shown instead of the title. */
  titleSrc?: ImageSourcePropType;
  /** Shows "更多" if `onMore` is also given. */
  hasMore?: boolean;
  onMore?(): void;
  style?: StyleProp<ViewStyle>;
}

const title = '为您推荐';

/** The header of a block of recommended items. */
export default function RecommendHeader({ titleSrc, hasMore = true, onMore, style }: RecommendHeaderProps) {
  return (
    <View style={[styles.header, style]}>
      {titleSrc ? (
        <Image source={titleSrc} name={title} width={67} height={17} />
      ) : (
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
      )}
      {hasMore && onMore && (
        <Pressable role="button" name="更多" onPress={onMore} style={styles.more}>
          <Text kind="note">更多</Text>
          <Svg type="loucenggengduo" size="xs" color={theme.gray} />
        </Pressable>
      )}
    </View>
  );
}

const styles = createStyles({
  header: { flexDirection: 'row', alignItems: 'center', padding: 12 },
  title: { fontSize: theme.font_size_subtitle, lineHeight: 22, fontWeight: '600' },
  more: { flexDirection: 'row', alignItems: 'center', marginLeft: 'auto' },
});
