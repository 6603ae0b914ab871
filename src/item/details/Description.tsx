/*
 * Shows the sections of a long description, with their pictures numbered as one album. Description
 * gathers the pictures of all sections and notes where each section's begin, then passes the album
 * and that position on to each section. A section measures its own text and, if it is tall and has
 * no pictures, folds it behind a toggle.
 */
import { useMemo, useState } from 'react';
import { View } from 'react-native';
import { Pressable, Svg, Text, createStyles, rem, theme, useWindowWidth } from '../../kit';
import type { DetailSection } from '../records';
import { RichText } from './RichText';
import { withAlbum } from './rich-text';

/** An item's long description. Its pictures form one album. */
export function Description({ sections }: { sections: readonly DetailSection[] }) {
  const width = useWindowWidth();
  // Sections with 2, 0 and 3 pictures give an album of 5 and the starts 0, 2 and 2. A section has
  // pictures if the next start is greater than its own: the second compares 2 with 2 and has none.
  // The last has no next start, so it compares the album's length, 5, with 2.
  const { album, starts } = useMemo(() => {
    const all: string[] = [];
    const places = sections.map(({ content }) => {
      const start = all.length;
      all.push(...withAlbum(content ?? '', width).pictures);
      return start;
    });
    return { album: all, starts: places };
  }, [sections, width]);
  // Comes after the hooks, which must run in the same order even when there are no sections.
  if (!sections.length) return <Text style={styles.none}>该商品没有详情</Text>;
  return (
    <View>
      {sections.map((section, at) => (
        <ImageTextItem
          // oxlint-disable-next-line react/no-array-index-key -- sections have no id
          key={at}
          section={section}
          album={album}
          first={starts[at]!}
          hasImage={(starts[at + 1] ?? album.length) > starts[at]!}
        />
      ))}
    </View>
  );
}

interface ImageTextItemProps {
  section: DetailSection;
  album: readonly string[];
  /**
   * The position in the album of this section's first picture, or where it would be if the section
   * has none.
   */
  first: number;
  hasImage: boolean;
}

/** A taller text without pictures is collapsed to this height. */
const foldedHeight = 550;

function ImageTextItem({ section: { title, content }, album, first, hasImage }: ImageTextItemProps) {
  // Set once the text has been measured as too tall and not cleared again, so the toggle stays
  // after opening.
  const [isLong, setLong] = useState(false);
  const [isOpen, setOpen] = useState(false);
  const isFolded = isLong && !isOpen;
  return (
    <View style={styles.section}>
      {title ? (
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
      ) : null}
      <View style={[styles.content, isFolded && { maxHeight: rem(foldedHeight) }]}>
        <View
          onLayout={({ nativeEvent: { layout } }) => {
            // This measures the inner view, because the outer one is limited to the folded height
            // and could never report more.
            if (!hasImage && layout.height > rem(foldedHeight)) setLong(true);
          }}
        >
          <RichText html={content ?? ''} album={album} first={first} />
        </View>
      </View>
      {isLong && (
        <Pressable
          role="button"
          name={isOpen ? '点击收起' : '点击展开'}
          expanded={isOpen}
          onPress={() => setOpen(!isOpen)}
          style={styles.toggle}
        >
          <Text style={styles.toggleText}>{isOpen ? '点击收起' : '点击展开'}</Text>
          <Svg type={isOpen ? 'shouqi' : 'zhankai'} size={14} color={theme.brand_primary} />
        </Pressable>
      )}
    </View>
  );
}

const styles = createStyles({
  none: {
    padding: 24,
    fontSize: theme.font_size_subtitle,
    color: theme.color_text_caption,
    textAlign: 'center',
  },
  section: { paddingBottom: 16 },
  title: { paddingVertical: 10, fontSize: theme.font_size_subtitle, fontWeight: '600', textAlign: 'center' },
  content: { overflow: 'hidden' },
  toggle: { height: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
  toggleText: { color: theme.brand_primary },
});
