/*
 * Lays out a title row in which the picture, the text and the link are independent of each other,
 * so a caller that passes both kinds of title gets both. An automatic left margin pushes the link
 * to the far edge, wherever the title ends.
 */
import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { Image, Pressable, Svg, Text, createStyles, theme } from '../../kit';

interface RecommendHeaderProps {
  titleSrc?: ComponentProps<typeof Image>['source'];
  /**
   * Also completes the link's name: 新书 gives 更多新书, while a header with only a picture has plain
   * 更多.
   */
  titleText?: string;
  /**
   * Must be set to false to hide the link; leaving out `onMore` doesn't hide it.
   */
  hasMore?: boolean;
  onMore?(): void;
}

/** The header of a list of ebooks: a title picture or text, and a "more" link. */
export const RecommendHeader = ({
  titleSrc,
  titleText = '',
  hasMore = true,
  onMore,
}: RecommendHeaderProps) => (
  <View style={styles.header}>
    {!!titleSrc && <Image source={titleSrc} resizeMode="contain" style={styles.picture} />}
    {!!titleText && (
      <Text role="heading" style={styles.title}>
        {titleText}
      </Text>
    )}
    {hasMore && (
      <Pressable role="button" name={`更多${titleText}`} onPress={onMore} style={styles.more}>
        <Text kind="note">更多</Text>
        <Svg type="loucenggengduo" size="xs" color={theme.gray} />
      </Pressable>
    )}
  </View>
);

const styles = createStyles({
  header: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: theme.space_sm,
    paddingHorizontal: theme.space_lg,
    backgroundColor: theme.white,
  },
  picture: { width: 68, height: 20 },
  title: { fontSize: theme.font_size_heading, fontWeight: '600' },
  more: { flexDirection: 'row', alignItems: 'center', marginLeft: 'auto' },
});
