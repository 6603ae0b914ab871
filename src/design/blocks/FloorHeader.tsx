/*
 * Draws the heading row above a section: a picture or a shortened text on the left and an optional
 * "更多" link on the right. SectionHeader turns the raw settings into props and decides whether
 * there is a heading at all, while FloorHeader just lays out what it is given. The choice between
 * picture and text travels in `titleSrc` alone: undefined means text, and a string, even an empty
 * one, means a picture.
 */
import { View, type StyleProp, type TextStyle } from 'react-native';
import { linkToUrl } from '../../app/hub';
import { Image, Pressable, Svg, Text, createStyles, theme, type Link } from '../../kit';
import type { PageServices } from '../page/contract';
import { isOn } from '../page/settings';

/** The settings of a goods section's optional heading. */
export interface HeaderSettings {
  /** "true" shows it. */
  showTitle: string | boolean;
  /**
   * Checked again at run time: with a value other than these two the header is not rendered.
   */
  headerType: 'image' | 'text';
  sectionTitle: { src?: string };
  titleText: string;
  titleColor: string;
  moreLink: string;
}

/**
 * A title of 10 characters stays whole. One of 11 is cut to 7 plus three dots, so the result is 10
 * long again.
 */
const MAX_TITLE_LENGTH = 10;
/** Truncates the title to fit beside "更多". */
const shortened = (title: string) => (title.length > MAX_TITLE_LENGTH ? `${title.slice(0, 7)}...` : title);

type SectionHeaderProps = { settings: Partial<HeaderSettings> } & Pick<PageServices, 'gotoPage'>;

/** A section's header, if its settings enable one. */
export function SectionHeader({ settings, gotoPage }: SectionHeaderProps) {
  // These defaults replace undefined but not null, and `moreLink` must be a string for the `trim`
  // below. A link of nothing but spaces counts as no link.
  const { showTitle, headerType = 'image', sectionTitle, titleText, titleColor, moreLink = '' } = settings;
  if (!isOn(showTitle) || !['image', 'text'].includes(headerType)) return null;
  return (
    <FloorHeader
      titleSrc={headerType === 'image' ? (sectionTitle?.src ?? '') : undefined}
      titleText={titleText}
      titleStyle={!!titleColor && { color: titleColor }}
      hasMore={!!moreLink.trim()}
      link={linkToUrl(moreLink, gotoPage)}
    />
  );
}

interface FloorHeaderProps {
  /** A picture shown instead of the text. */
  titleSrc?: string;
  /**
   * Needed with a picture too: it names the picture and, uncut, the "更多" link.
   */
  titleText?: string;
  titleStyle?: StyleProp<TextStyle>;
  /**
   * Defaults to true, so a caller without a target has to pass false to drop "更多".
   */
  hasMore?: boolean;
  /** The target of "更多". */
  link?: Link;
  onMore?(): void;
}

/** A section's title with a "more" link. */
export const FloorHeader = ({
  titleSrc,
  titleText = '',
  titleStyle,
  hasMore = true,
  link,
  onMore,
}: FloorHeaderProps) => (
  <View style={styles.header}>
    <View style={styles.title}>
      {titleSrc === undefined ? (
        <Text numberOfLines={1} role="heading" style={[styles.text, titleStyle]}>
          {shortened(titleText)}
        </Text>
      ) : (
        <Image source={{ uri: titleSrc }} resizeMode="contain" name={titleText} style={styles.picture} />
      )}
    </View>
    {hasMore && (
      <Pressable
        role={link ? 'link' : 'button'}
        name={`更多${titleText}`}
        link={link}
        onPress={onMore}
        style={styles.more}
      >
        <Text kind="note">更多</Text>
        <Svg type="loucenggengduo" size="xs" color={theme.gray} />
      </Pressable>
    )}
  </View>
);

/**
 * `minWidth: 0` lets the title column shrink below the width of its text, so a long title is cut
 * to one line and leaves "更多" its room.
 */
const styles = createStyles({
  header: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 12 },
  title: { flex: 1, minWidth: 0, justifyContent: 'center' },
  picture: { width: 67, height: 16 },
  text: { fontSize: theme.font_size_subtitle, lineHeight: 22, fontWeight: '600', color: '#363433' },
  more: { flexDirection: 'row', alignItems: 'center', gap: 2 },
});
