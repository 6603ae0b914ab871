import { View } from 'react-native';
import { Part, trackEvent, useShop } from '../../app/hub';
import { Notice, createStyles, theme } from '../../kit';

interface NoHitsProps {
  keyword: string;
  recommendType?: string;
}

export function NoHits({ keyword, recommendType = 'searchResultNormal' }: NoHitsProps) {
  const wantsRecommendations = useShop(({ user }) => user.recommendedSettings);
  return (
    <View style={styles.page}>
      <View style={styles.notice}>
        <Notice picture="nothingFound" text="没有找到相关商品，请换个搜索词试试~" style={styles.plain} />
      </View>
      {wantsRecommendations && (
        <Part
          name="RecommendWrap"
          type="targetType"
          params={{ id: recommendType, itemSize: 40, recommendReportItem: { recommendSource: '搜索结果' } }}
          header={
            <Part
              name="RecommendHeader"
              titleText="为您推荐"
              hasMore={false}
              style={[styles.header, styles.plain]}
            />
          }
          clickCallback={({ itemId }) =>
            trackEvent({
              eventId: 'SearchRecommend',
              category: '搜索结果',
              action: '点击Norvel推荐',
              labels: { source: '搜索结果', itemID: String(itemId), keyword },
            })
          }
        />
      )}
    </View>
  );
}

const styles = createStyles({
  // The recommendations bring their own margins, as the list around them does.
  page: { marginHorizontal: -theme.space_md },
  notice: { height: 300 },
  plain: { paddingTop: 0, paddingBottom: 0, backgroundColor: 'transparent' },
  header: { height: 47, paddingHorizontal: theme.space_lg },
});
