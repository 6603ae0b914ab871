import { View } from 'react-native';
import { useNavigation, linkTo } from '../../app/hub';
import { Pressable, Svg, Text, createStyles, statusBar, theme, HiddenHeading } from '../../kit';
import { useSearch } from '../header/useSearch';
import { DesignPage } from '../page/DesignPage';

const results = { searchType: 'ebookChannel', recommendType: 'searchResult' };

export default function EbookBookstore() {
  const { hotword, open, sheet } = useSearch('ebookChannel', results);
  const { goBack } = useNavigation();
  return (
    <View style={styles.page}>
      <HiddenHeading>电子书</HiddenHeading>
      <View style={[styles.bar, { paddingTop: statusBar }]}>
        <Pressable role="button" name="返回" onPress={goBack} style={styles.button}>
          <Svg type="fanhui" size={26} color={theme.brand_primary} />
        </Pressable>
        <Pressable
          role="button"
          name={hotword ? `搜索电子书，${hotword}` : '搜索电子书'}
          tight
          onPress={open}
          style={styles.search}
        >
          <Text numberOfLines={1} style={styles.hotword}>
            {hotword || '搜索电子书'}
          </Text>
          <Svg type="search" size={18} color={theme.color_text_caption} />
        </Pressable>
        <Pressable name="购物车" link={linkTo('Cart')} style={styles.button}>
          <Svg type="gouwuche" size={22} color={theme.brand_primary} />
        </Pressable>
      </View>
      {sheet}
      <DesignPage path="/e-book" />
    </View>
  );
}

const styles = createStyles({
  page: { flex: 1, backgroundColor: theme.fill_body },
  bar: { flexDirection: 'row', alignItems: 'center', backgroundColor: '#f7f7f7' },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  search: {
    flex: 1,
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 12,
    borderRadius: 16,
    backgroundColor: theme.white,
  },
  hotword: { flex: 1, fontSize: 14, color: theme.color_text_placeholder },
});
