/*
 * Draws the entries of four icon tables as labelled grids, followed by the glyphs of the icon
 * font. Names are read from the imported JSON and from iconfontGlyphs at render time, so an icon
 * added to a table appears here without an edit.
 */
import { View } from 'react-native';
import { Text } from '../basics/Text';
import first from '../icons/first.json';
import { Iconfont, iconfontGlyphs } from '../icons/Iconfont';
import shop from '../icons/shop.json';
import spare from '../icons/spare.json';
import study from '../icons/study.json';
import { Svg } from '../icons/Svg';
import type { IconName } from '../icons/table';
import { cellWidth, createStyles } from '../styles';
import { theme } from '../theme';
import { Chapter, Line, Exhibit } from './Exhibit';

/**
 * The keys double as the titles of the exhibits and as their React keys.
 */
const tables = { 首屏: first, 购物: shop, 学习与阅读: study, 备用: spare };
/**
 * 'viewBox' sits beside the icons in a table but is not one, so it is filtered out. The cast is
 * unchecked: any other extra key would be drawn as an icon.
 */
const namesOf = (table: object) => Object.keys(table).filter((name) => name !== 'viewBox') as IconName[];

export const Icons = () => (
  <Chapter>
    {Object.entries(tables).map(([title, table]) => (
      <Exhibit key={title} name="Svg · Icon" title={title}>
        <View style={styles.icons}>
          {namesOf(table).map((name) => (
            <View key={name} style={styles.icon}>
              <Svg type={name} size={24} />
              <Text numberOfLines={1} style={styles.name}>
                {name}
              </Text>
            </View>
          ))}
        </View>
      </Exhibit>
    ))}
    <Exhibit name="Iconfont" title="字形">
      <Line>
        {Object.keys(iconfontGlyphs).map((name) => (
          <Iconfont key={name} type={name} />
        ))}
        <Iconfont type="home" size="lg" color={theme.brand_primary} />
      </Line>
    </Exhibit>
  </Chapter>
);

/**
 * A name is kept to one line and to the width of its cell, so a long one is cut short and doesn't
 * push its neighbours.
 */
const styles = createStyles({
  icons: { flexDirection: 'row', flexWrap: 'wrap', rowGap: theme.space_md },
  icon: { width: cellWidth(5), alignItems: 'center', gap: theme.space_xs },
  name: { maxWidth: '100%', fontSize: theme.font_size_icontext, lineHeight: 12 },
});
