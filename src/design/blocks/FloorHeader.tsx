import { View } from 'react-native';
import { linkToUrl } from '../../app/hub';
import { Image, Pressable, Svg, Text, createStyles, theme } from '../../kit';
import type { PageServices } from '../page/contract';

/** The heading that a goods section may have. */
export interface HeaderSettings {
  /** "true" shows it. */
  showTitle: string;
  headerType: 'image' | 'text';
  sectionTitle: { src?: string };
  titleText: string;
  titleColor: string;
  moreLink: string;
}

const MAX_TITLE_LENGTH = 10;
/** As long as fits beside "更多". */
const shortened = (title: string) => (title.length > MAX_TITLE_LENGTH ? `${title.slice(0, 7)}...` : title);

type FloorHeaderProps = { settings: Partial<HeaderSettings> } & Pick<PageServices, 'gotoPage'>;

/** The title of a section with its way to more of the same. */
export function FloorHeader({ settings, gotoPage }: FloorHeaderProps) {
  const {
    showTitle,
    headerType = 'image',
    sectionTitle,
    titleText = '',
    titleColor,
    moreLink = '',
  } = settings;
  if (showTitle !== 'true' || !['image', 'text'].includes(headerType)) return null;
  return (
    <View style={styles.header}>
      <View style={styles.title}>
        {headerType === 'image' ? (
          <Image
            source={{ uri: sectionTitle?.src }}
            resizeMode="contain"
            name={titleText}
            style={styles.picture}
          />
        ) : (
          <Text numberOfLines={1} role="heading" style={[styles.text, !!titleColor && { color: titleColor }]}>
            {shortened(titleText)}
          </Text>
        )}
      </View>
      {!!moreLink.trim() && (
        <Pressable name={`更多${titleText}`} link={linkToUrl(moreLink, gotoPage)} style={styles.more}>
          <Text kind="note">更多</Text>
          <Svg type="loucenggengduo" size="xs" color={theme.gray} />
        </Pressable>
      )}
    </View>
  );
}

const styles = createStyles({
  header: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 12 },
  title: { flex: 1, minWidth: 0, justifyContent: 'center' },
  picture: { width: 67, height: 16 },
  text: { fontSize: theme.font_size_subtitle, lineHeight: 22, fontWeight: '600', color: '#363433' },
  more: { flexDirection: 'row', alignItems: 'center', gap: 2 },
});
