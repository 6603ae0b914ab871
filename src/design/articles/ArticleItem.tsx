import { View } from 'react-native';
import { Image, Pressable, Svg, Text, createStyles, theme, type Link } from '../../kit';
import type { ArticleSummary } from '../records';

interface ArticleItemProps {
  item: ArticleSummary;
  link: Link | undefined;
}

/** An announcement in a list. */
export const ArticleItem = ({ item: { title, description, headImageUrl }, link }: ArticleItemProps) => (
  <Pressable name={[title, description].filter(Boolean).join('，')} link={link} style={styles.card}>
    <View style={styles.line}>
      <Text numberOfLines={2} style={styles.title}>
        {title}
      </Text>
      <Svg type="arrowright" size={12} color={theme.gray} />
    </View>
    <View style={styles.line}>
      <Text numberOfLines={2} kind="note" style={styles.description}>
        {description}
      </Text>
      {!!headImageUrl && <Image source={{ uri: headImageUrl }} resizeMode="cover" style={styles.picture} />}
    </View>
  </Pressable>
);

const styles = createStyles({
  card: {
    marginHorizontal: 12,
    marginTop: 10,
    padding: 12,
    gap: 8,
    borderRadius: theme.radius_md,
    backgroundColor: theme.white,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { flex: 1, fontSize: theme.font_size_heading, lineHeight: 22, fontWeight: '500' },
  description: { flex: 1, lineHeight: 18 },
  picture: { width: 48, height: 48, borderRadius: theme.radius_sm },
});
