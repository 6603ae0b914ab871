/*
 * Shows the kit's basic building blocks on cards: theme colours, text kinds, images, rows and
 * spacing. The content is fixed and there is no state, so the page depends only on the theme and
 * the cover list. The colour card is generated from a table, the others are written out by hand.
 */
import { View } from 'react-native';
import { Flex } from '../basics/Flex';
import { Text } from '../basics/Text';
import { WhiteSpace } from '../basics/WhiteSpace';
import { Image } from '../images/Image';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { covers } from './books';
import { Chapter, Line, Exhibit } from './Exhibit';

/**
 * Each key is looked up in `theme` and also printed under its swatch, so it must be an exact theme
 * key. The swatches appear in the order written here.
 */
const colors = {
  brand_primary: '品牌',
  color_text_base: '正文',
  color_text_secondary: '次要',
  color_text_caption: '说明',
  color_link: '链接',
  color_success: '成功',
  color_warning: '提醒',
  color_border: '分隔线',
  fill_body: '页面底色',
} as const;

/**
 * `Object.entries` types its keys as plain strings, hence the cast before the theme lookup. The
 * two covers differ in shape and `resizeMode` to make the fitting comparable. The spacing card is
 * `wide`, so its bars reach both edges of the card.
 */
export const Basics = () => (
  <Chapter>
    <Exhibit name="theme" title="颜色">
      <View style={styles.colors}>
        {Object.entries(colors).map(([name, use]) => (
          <View key={name} style={styles.color}>
            <View style={[styles.swatch, { backgroundColor: theme[name as keyof typeof colors] }]} />
            <Text>{use}</Text>
            <Text kind="tiny" numberOfLines={1}>
              {name}
            </Text>
          </View>
        ))}
      </View>
    </Exhibit>
    <Exhibit name="Text" title="文字">
      <Text kind="display">红楼梦</Text>
      <Text kind="title">四大名著</Text>
      <Text kind="heading">曹雪芹 著 半亩方塘文化</Text>
      <Text>
        一座大观园，半部人情史。贾府由盛而衰，宝玉、黛玉与宝钗的命运也随之散场。
        <Text style={styles.brand}>展开</Text>
      </Text>
      <Text kind="note">已售 12,806 件 · 98% 好评</Text>
      <Text kind="tiny">满 59 元包邮</Text>
      <Text kind="price">¥93.00</Text>
    </Exhibit>
    <Exhibit name="Image" title="图片">
      <Line>
        <Image width={72} height={96} source={{ uri: covers[0] }} name="红楼梦" />
        <Image width={96} height={96} source={{ uri: covers[1] }} resizeMode="cover" name="呐喊" />
        <Image width={96} height={96} source={{ uri: '' }} />
      </Line>
    </Exhibit>
    <Exhibit name="Flex" title="排列">
      <Flex justify="between">
        <Text>左</Text>
        <Text>中</Text>
        <Text>右</Text>
      </Flex>
      <Flex>
        <Flex.Item>
          <Text>占满其余宽度</Text>
        </Flex.Item>
        <Text kind="note">靠右</Text>
      </Flex>
    </Exhibit>
    <Exhibit name="WhiteSpace" title="间隔" wide>
      <WhiteSpace />
      <WhiteSpace height={4} backgroundColor={theme.primary_background} />
    </Exhibit>
  </Chapter>
);

/**
 * Three swatches of 33.3% fill a row. The space between them is padding inside that width; a
 * column gap would come on top of the 99.9% and push the third one onto the next line.
 */
const styles = createStyles({
  colors: { flexDirection: 'row', flexWrap: 'wrap', rowGap: theme.space_md },
  color: { width: '33.3%', paddingRight: theme.space_sm },
  swatch: {
    height: 40,
    marginBottom: theme.space_xs,
    borderWidth: 1,
    borderColor: theme.color_border,
    borderRadius: theme.radius_sm,
  },
  brand: { color: theme.brand_primary },
});
