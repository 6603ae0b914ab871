/*
 * Shows a publisher's picture, name and introduction in a row, which can be pressed only if there
 * is a name. The content is built once and wrapped in either a plain view or a pressable, so both
 * forms look alike apart from the arrow.
 */
import { View, type LayoutChangeEvent } from 'react-native';
import { Image, Pressable, Svg, Text, createStyles, theme, type Link } from '../../kit';

interface PublisherCardProps {
  img?: string;
  name?: string;
  introduction?: string;
  link?: Link;
  onPress?(): void;
  onLayout?(event: LayoutChangeEvent): void;
}

/** A publisher's card above the search results, linked to its shop. */
export default function PublisherCard({
  img,
  name,
  introduction,
  link,
  onPress,
  onLayout,
}: PublisherCardProps) {
  const content = (
    <>
      <Image source={{ uri: img }} width={64} height={64} />
      <View style={styles.texts}>
        <Text style={styles.name}>{name || '暂无出版社信息'}</Text>
        <Text numberOfLines={3} kind="note">
          {introduction}
        </Text>
      </View>
      {!!name && <Svg type="rightx" size={12} color={theme.gray} />}
    </>
  );
  // Without a name, `link` and `onPress` are ignored and a placeholder text stands in. `onLayout`
  // is passed on in both branches, so the caller can measure either form.
  if (!name)
    return (
      <View onLayout={onLayout} style={styles.card}>
        {content}
      </View>
    );
  return (
    <Pressable
      name={[name, introduction].filter(Boolean).join('，')}
      link={link}
      onPress={onPress}
      onLayout={onLayout}
      feedback="none"
      style={styles.card}
    >
      {content}
    </Pressable>
  );
}

const styles = createStyles({
  card: { flexDirection: 'row', alignItems: 'center', padding: 12, backgroundColor: theme.white },
  texts: { flex: 1, marginHorizontal: 12 },
  name: { marginBottom: 5, fontSize: theme.font_size_subtitle, fontWeight: '500', color: theme.dark },
});
