/*
 * Draws a grid of shortcuts on a plain or a picture background. The number of entries decides the
 * column count, that decides the width of a cell, and the wrapping row does the rest. A press
 * reports the entry through `collect` in addition to following its link.
 */
import { StyleSheet, View } from 'react-native';
import { linkToUrl } from '../../app/hub';
import { Image, Pressable, Text, cellWidth, createStyles, getWindowWidth, theme } from '../../kit';
import { collect } from '../collect';
import { useFirstView, type DesignProps } from '../page/contract';

interface Settings {
  /**
   * Seven entries give four columns, so rows of 4 and 3. With eleven, the cap of five columns
   * leads to a third row.
   */
  leads: { title?: string; src?: string; href?: string }[];
  bgSelBtn: 'bgColor' | 'bgImg';
  bgColor: string;
  bgImg: { src?: string };
  textColor: string;
}

/** `design/lead`: the shop's main shortcuts, each a picture with its title. */
export function Lead({ designContext, gotoPage }: DesignProps<Settings>) {
  const { leads = [], bgSelBtn, bgColor, bgImg, textColor = '#1e1e1e' } = designContext;
  const first = useFirstView();
  // Up to five in one row; more are split evenly over two rows.
  const columns = leads.length > 5 ? Math.min(5, Math.ceil(leads.length / 2)) : Math.max(1, leads.length);
  // White also lies under a background picture and stands in for an empty `bgColor`.
  const backgroundColor = (bgSelBtn === 'bgColor' && bgColor) || theme.white;
  return (
    <View style={[styles.bar, { backgroundColor }]}>
      {bgSelBtn === 'bgImg' && (
        <Image
          source={{ uri: bgImg?.src }}
          width={getWindowWidth()}
          resizeMode="cover"
          first={first}
          style={styles.ground}
        />
      )}
      {leads.map(({ title, src, href }) => (
        <Pressable
          key={`${title} ${href}`}
          name={title || '查看详情'}
          link={linkToUrl(href, gotoPage)}
          onPress={() => collect(['无线端首页', '上部导航栏', title || href || ''])}
          style={[styles.entry, { width: cellWidth(columns) }]}
        >
          <Image source={{ uri: src }} resizeMode="cover" first={first} style={styles.picture} />
          <Text numberOfLines={1} style={[styles.title, { color: textColor }]}>
            {title}
          </Text>
        </Pressable>
      ))}
    </View>
  );
}

/**
 * `ground` is taken out of the row's flow and rendered before the entries, so it fills the bar
 * behind them without using up a cell.
 */
const styles = createStyles({
  bar: { flexDirection: 'row', flexWrap: 'wrap', paddingVertical: 6, overflow: 'hidden' },
  ground: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  entry: { alignItems: 'center', paddingVertical: 6, gap: 6 },
  picture: { width: 48, height: 48 },
  title: { fontSize: theme.font_size_caption, lineHeight: 16 },
});
