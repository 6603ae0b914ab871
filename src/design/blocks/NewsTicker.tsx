/*
 * Shows announcement titles in a low bar, with an icon on the left and an optional "更多" link on
 * the right. The titles come from the block's service data, the look from its settings. Each title
 * becomes a pressable line that opens its article and is reported through `record`. Two or more
 * lines run in a Carousel, a single one is rendered directly, and without any the middle stays
 * empty.
 */
import { View } from 'react-native';
import { linkToUrl } from '../../app/hub';
import { Carousel, Image, Pressable, Svg, Text, createStyles, theme } from '../../kit';
import { collect } from '../collect';
import { listOf, useFirstView, type DesignProps } from '../page/contract';

interface Settings {
  /**
   * Without a `src` a built-in icon takes its place.
   */
  iconImg: { src?: string };
  fontColor: string;
  /** Each title is shown for twice this many seconds. */
  sliderInterval: number | string;
  moreUrl: string;
}
interface Headline {
  id: string | number;
  title: string;
}

/**
 * Reports article and "更多" presses under the same two labels, so they differ in the last one
 * alone.
 */
const record = (label: string) => collect(['无线端首页', '最新资讯', label]);

/** `design/announcement`: the latest announcements, one title after the other. */
export function NewsTicker({ designContext, serviceDatas, gotoPage }: DesignProps<Settings, Headline[]>) {
  const { iconImg, fontColor = '#5b5b5b', moreUrl } = designContext;
  const headlines = listOf(serviceDatas);
  const isFirst = useFirstView();
  // Built ahead of the layout so that the branches with and without the Carousel share the same
  // elements. The id serves as key, so it must be unique, and it is encoded because it goes into a
  // query string.
  const titles = headlines.map(({ id, title }) => (
    <Pressable
      key={id}
      name={title}
      tight
      link={linkToUrl(`/ArticleDetail?articleId=${encodeURIComponent(id)}`, gotoPage)}
      onPress={() => record(title)}
      style={styles.headline}
    >
      <Text numberOfLines={1} style={[styles.title, { color: fontColor }]}>
        {title}
      </Text>
    </Pressable>
  ));
  // `sliderInterval` may be a string: "3" gives 2000 * 3 = 6000 ms. A missing value, 0 or text
  // that is no number falls back to 2, which makes 4000 ms.
  return (
    <View style={styles.bar}>
      {iconImg?.src ? (
        <Image source={{ uri: iconImg.src }} first={isFirst} resizeMode="contain" style={styles.icon} />
      ) : (
        <Svg type="xiaoxi" size={18} color={theme.brand_primary} />
      )}
      <View style={styles.middle}>
        {titles.length > 1 ? (
          <Carousel
            autoplay
            autoplayInterval={2000 * (Number(designContext.sliderInterval) || 2)}
            infinite
            dots={false}
            dragging={false}
          >
            {titles}
          </Carousel>
        ) : (
          titles
        )}
      </View>
      {!!moreUrl && (
        <Pressable
          name="更多公告"
          link={linkToUrl(moreUrl, gotoPage)}
          onPress={() => record('更多')}
          style={styles.more}
        >
          <Text style={styles.moreText}>更多</Text>
        </Pressable>
      )}
    </View>
  );
}

/**
 * `headline` repeats the bar's height of 40, so a title can be pressed over the full height.
 * Change both together.
 */
const styles = createStyles({
  bar: {
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 12,
    backgroundColor: '#FFFEFA',
    overflow: 'hidden',
  },
  icon: { width: 56, height: 14 },
  middle: { flex: 1, minWidth: 0 },
  headline: { height: 40, justifyContent: 'center', paddingHorizontal: 12 },
  title: { fontSize: theme.font_size_caption, lineHeight: 18 },
  more: { borderLeftWidth: 1, borderLeftColor: '#74787A', paddingLeft: 12 },
  moreText: { fontSize: theme.font_size_caption, lineHeight: 14, color: '#74787A' },
});
