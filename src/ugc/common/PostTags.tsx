/*
 * Draws the small labels beside an author's name from a post's numeric marks, in a fixed order.
 */
import { View } from 'react-native';
import { Text, createStyles, theme } from '../../kit';

interface PostTagsProps {
  userTag?: number | null;
  featured?: number;
  pinned?: number;
}

export function PostTags({ userTag, featured, pinned }: PostTagsProps) {
  // The strict tests matter for `userTag`, where 0 is a real value: null and undefined give no
  // label. With `userTag` 0, `featured` 1 and `pinned` 0 the row reads 官方, 精品.
  const tags = [
    userTag === 0 && (['官方', styles.author] as const),
    userTag === 1 && (['商家', styles.author] as const),
    featured === 1 && (['精品', styles.featured] as const),
    pinned === 1 && (['置顶', styles.pinned] as const),
  ].filter((tag) => tag !== false);
  // An empty row would still take up the gap that the parent puts between its children.
  if (!tags.length) return null;
  return (
    <View style={styles.row}>
      {tags.map(([text, look]) => (
        <Text key={text} style={[styles.tag, look]}>
          {text}
        </Text>
      ))}
    </View>
  );
}

const styles = createStyles({
  row: { flexDirection: 'row', gap: theme.space_xs },
  tag: {
    paddingHorizontal: 5,
    borderRadius: theme.radius_sm,
    overflow: 'hidden',
    fontSize: theme.font_size_icontext,
    lineHeight: 16,
  },
  author: { color: theme.activity_tag_presell, backgroundColor: theme.fill_tip },
  featured: { color: theme.brand_primary, backgroundColor: theme.primary_background },
  pinned: { color: theme.white, backgroundColor: theme.brand_primary },
});
