import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { DynamicModules, Part, trackEvent, useNavigation, useShop } from '../../app/hub';
import { createStyles } from '../../kit';
import { NavLine, PageScroll } from '../../kit/page';
import type { Choice } from '../cache';
import { selectedText } from '../choice/selected-text';
import { CommentsBlock } from '../comments/CommentsBlock';
import type { Lesson } from '../course/records';
import { ItemDetailInfo } from '../details/ItemDetailInfo';
import type { PriceActivity, Prices } from '../price/activity';
import { ItemInfo } from '../price/ItemInfo';
import { isGift } from '../purchase/actions';
import RecommendHeader from '../recommend/RecommendHeader';
import RecommendWrap from '../recommend/RecommendWrap';
import type { RecommendCard, RecommendEntry } from '../recommend/records';
import type { FullItem } from '../records';
import { AuthorRows } from './AuthorRows';
import { AuthorWorks } from './AuthorWorks';
import { Gap } from './Gap';
import { ItemHeader, type Section } from './ItemHeader';
import { ItemRecommend } from './ItemRecommend';
import { useSections } from './use-sections';

interface ItemBodyProps {
  item: FullItem;
  choice: Choice;
  prices: Prices;
  priceActivity: PriceActivity | undefined;
  onChoose(): void;
  onLesson(lesson: Lesson): void;
}

const fromHere = { reloadBack: true, recommendReportItem: { recommendSource: '商品详情' } };
const noEntries: readonly RecommendEntry[] = [];

/** All there is to read of an item, in one page that scrolls. */
export function ItemBody({ item, choice, prices, priceActivity, onChoose, onLesson }: ItemBodyProps) {
  const { navigate } = useNavigation();
  const { item: dto } = item.fullItemDTO;
  const { id: itemId, shopId, extra } = dto;
  const { recommended, sameAuthor, course } = useShop((state) => ({
    recommended: (state.user.recommendedSettings && state.item.recommends[itemId]) || noEntries,
    sameAuthor: state.item.otherRecommends[itemId] ?? noEntries,
    course: state.item.courses[itemId],
  }));
  const hasRecommendations = !item.isCourse && recommended.length > 0;
  const [rules, setRules] = useState<'presell' | 'simple'>();

  // The first picture doesn't wait for what lies below the window.
  const [isComplete, setComplete] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setComplete(true), 0);
    return () => clearTimeout(timer);
  }, []);
  const { list, tab, near, scrolled, laidOut, moveTo } = useSections(hasRecommendations);
  const open = (section: Section) => {
    if (section === 'comment') navigate('ItemComments', { itemId, shopId });
    else if (section === 'list') navigate('ItemCourseList', { itemId, shopId });
    else moveTo(section);
  };
  const counted = (position: string) => (card: Pick<RecommendCard, 'itemId'>) =>
    trackEvent({
      eventId: 'ItemDetail',
      category: '商品详情',
      action: '点击商品推荐',
      labels: {
        source: '商品详情',
        itemID: String(card.itemId),
        position,
        fromItemID: String(itemId),
      },
    });

  const { selectedSku } = choice;
  const isChoice = !!selectedSku?.attributes?.length || !!item.itemRelation;
  return (
    <View style={styles.page}>
      <ItemHeader item={dto} currentTab={tab} hasRecommendations={hasRecommendations} moveTo={open} />
      <PageScroll ref={list} onScroll={scrolled} scrollThrottle={50} showsScrollBar={false}>
        <View onLayout={laidOut('item')}>
          <ItemInfo
            item={item}
            prices={prices}
            offer={choice.activityForSku}
            priceActivity={priceActivity}
            onRules={setRules}
          />
          {isComplete && (
            <>
              <Part name="ItemPromotions" item={item} />
              {item.isCourse ? (
                <>
                  {extra?.author && extra.docentImage && extra.docentBrief && (
                    <Part
                      name="CourseAuthorInfo"
                      imageUrl={extra.docentImage}
                      detail={extra.docentBrief}
                      author={extra.author}
                    />
                  )}
                  <Part
                    name="CourseDirectory"
                    fullItem={item.fullItemDTO}
                    {...course}
                    onCourseListItemPress={onLesson}
                  />
                </>
              ) : (
                <>
                  {!isGift(item) && isChoice && (
                    <Gap>
                      <NavLine hideBorder onClick={onChoose} navLineLeftStyle={styles.choice}>
                        {selectedText(item, selectedSku)}
                      </NavLine>
                    </Gap>
                  )}
                  {!isGift(item) && <Part name="ItemDelivery" item={item} skuId={selectedSku?.id} />}
                  <AuthorRows item={item} />
                </>
              )}
              {!item.isCourse && <CommentsBlock itemId={itemId} comments={item.itemComments} />}
              {item.isCourse ? (
                <ItemRecommend
                  sets={[
                    { title: '为您推荐', entries: recommended },
                    { title: '讲师佳课', entries: sameAuthor },
                  ]}
                />
              ) : (
                <AuthorWorks entries={sameAuthor} onOpen={counted('作者佳作')} />
              )}
            </>
          )}
        </View>
        {isComplete && (
          <View onLayout={laidOut('detail')}>
            <ItemDetailInfo item={item} shouldShowDetail={near.detail} />
          </View>
        )}
        {isComplete && hasRecommendations && (
          <View style={styles.recommended}>
            <RecommendHeader titleText="为您推荐" hasMore={false} style={styles.heading} />
            {near.recommend && (
              <RecommendWrap
                datas={recommended}
                params={fromHere}
                hiddenAuthor
                clickCallback={counted('Norvel推荐')}
              />
            )}
          </View>
        )}
      </PageScroll>
      {DynamicModules.has('ItemNote') && (
        <Part name="ItemNote" visible={!!rules} itemNoteType={rules} onClose={() => setRules(undefined)} />
      )}
    </View>
  );
}

const styles = createStyles({
  page: { flex: 1, minHeight: 0 },
  choice: { flexGrow: 80 },
  recommended: { marginTop: 8, minHeight: 320 },
  heading: { backgroundColor: 'transparent' },
});
