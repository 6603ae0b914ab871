/*
 * Fills an empty result list with a notice and, below it, recommended goods. The keyword goes only
 * into the labels of the tracking event, while recommendType is handed on as the place of the
 * recommendations.
 */
import { View } from 'react-native';
import { Part } from '../../app/hub';
import { Notice, createStyles, theme } from '../../kit';

interface NoHitsProps {
  keyword: string;
  recommendType?: string;
}

/**
 * SearchScreen passes its route's recommendType even when that is undefined, and the default
 * applies then as well.
 */
export function NoHits({ keyword, recommendType = 'searchResultNormal' }: NoHitsProps) {
  return (
    <View style={styles.page}>
      <View style={styles.notice}>
        <Notice picture="nothingFound" text="没有找到相关商品，请换个搜索词试试~" style={styles.plain} />
      </View>
      <Part
        name="RecommendedForYou"
        place={recommendType}
        source="搜索结果"
        event={{ eventId: 'SearchRecommend', category: '搜索结果', labels: { keyword } }}
      />
    </View>
  );
}

const styles = createStyles({
  // Cancels the list's margins, since the recommendations have their own.
  page: { marginHorizontal: -theme.space_md },
  notice: { height: 300 },
  plain: { paddingTop: 56 },
});
