/*
 * Chooses between a book's detail page and its comments page by route, and runs the detail page.
 * The current choice of offer yields both the price and the activity, which are passed alike to
 * the price block and the bottom bar so that the two agree. When an activity changes phase or
 * ends, the item is reloaded.
 */
import { useEffect, useEffectEvent, useMemo, useRef } from 'react';
import { View } from 'react-native';
import { MainPart, numberOf, timeOf, useNavigation, useReload, useRoute, useShop } from '../../app/hub';
import {
  choiceOf,
  countRecommendation,
  fromItemPage,
  itemOnSale,
  usePriceActivity,
  type Choice,
  type PriceActivity,
} from '../../item';
import type { RecommendEntry } from '../../item/recommend/records';
import type { FullItem } from '../../item/records';
import { BasePage, Boundary, Button, Notice, createStyles, theme } from '../../kit';
import { useHasPassed } from '../use-has-passed';
import { EbookItemBottom } from './BottomBar';
import { Facts } from './Facts';
import { EbookItemHeader, type HeaderHandle } from './Header';
import { EbookItemIntro } from './Intro';
import { getPrice } from './offer';
import { EbookItemInfo } from './PriceBlock';
import { BookShelf, RecommendedPage } from './Recommendations';

/**
 * One shared array keeps the reference the same between store reads; a new [] each time would look
 * like a change.
 */
const noEntries: readonly RecommendEntry[] = [];

/** The ebook version of the `Item` and `ItemComments` routes. */
export default function EbookItemWrapIndex() {
  const { routeName, params } = useRoute('Item', 'ItemComments');
  const item = useShop((state) => itemOnSale(state.item.items[params.itemId]));
  if (!item) return null;
  // The key remounts the page for another book. Without it, the activity remembered for the last
  // book would differ from the new one and set off a needless reload, and the header would keep
  // its old opacity.
  if (routeName === 'Item') return <EbookItemDetail key={params.itemId} item={item} />;
  return (
    <BasePage title="评价">
      <MainPart name="ItemCommentsPage" itemId={params.itemId} />
    </BasePage>
  );
}

function EbookItemDetail({ item }: { item: FullItem }) {
  const { goHome } = useNavigation();
  // Scroll offsets go through this handle, so scrolling updates the header's state without
  // rendering the whole page again.
  const header = useRef<HeaderHandle>(null);
  const { id: itemId, name, status } = item.fullItemDTO.item;
  // Any status but 1 counts as removed: the notice replaces the content, and the bottom bar is
  // left out.
  const isRemoved = numberOf(status) !== 1;
  // Recommendations are hidden only by an explicit false; a setting that is undefined or not
  // loaded leaves them on. The same-author list ignores the setting.
  const { recommended, sameAuthor } = useShop((state) => ({
    recommended: (state.user.recommendedSettings !== false && state.item.recommends[itemId]) || noEntries,
    sameAuthor: state.item.otherRecommends[itemId] ?? noEntries,
  }));
  const choice = useCurrentChoice(item);
  const price = getPrice(item, choice);
  const activity = usePriceActivity(choice.activityForSku);
  const reload = useReload();
  useOnActivityChange(activity, reload);

  // Kept per itemId, so the lists get the same tap object on every render of one book.
  const tap = useMemo(
    () => ({ params: fromItemPage, onOpen: countRecommendation.bind(null, 'Norvel推荐', itemId) }),
    [itemId],
  );

  return (
    <BasePage
      heading={name}
      header={<EbookItemHeader ref={header} item={item} isRemoved={isRemoved} />}
      handleRefresh={reload}
    >
      <RecommendedPage
        entries={recommended}
        tap={tap}
        onScroll={({ nativeEvent }) => header.current?.onScroll(nativeEvent.contentOffset.y)}
      >
        {isRemoved ? (
          <Notice picture="missing" text="抱歉，该商品已经找不到了">
            <Button type="primary" size="large" onClick={() => goHome('Index')}>
              返回
            </Button>
          </Notice>
        ) : (
          <>
            <View style={styles.top}>
              <EbookItemInfo item={item} price={price} offer={choice.activityForSku} activity={activity} />
              <Boundary resetKey={item}>
                <Facts item={item} />
              </Boundary>
            </View>
            <Boundary resetKey={item}>
              <EbookItemIntro item={item} />
            </Boundary>
            <BookShelf title="作者佳作" entries={sameAuthor} tap={tap} />
          </>
        )}
      </RecommendedPage>
      {!isRemoved && (
        <EbookItemBottom item={item} price={price} offer={choice.activityForSku} activity={activity} />
      )}
    </BasePage>
  );
}

/** Drops an activity's price when the activity ends, even if reloading the item fails. */
function useCurrentChoice(item: FullItem): Choice {
  const choice = choiceOf(item);
  const clockLead = useShop((state) => state.item.clockLead);
  // Without an end date the limit is Infinity, which never passes. Otherwise clockLead moves the
  // server's date onto the device's clock.
  const isOver = useHasPassed((timeOf(choice.activityForSku.activity?.expiredAt) || Infinity) - clockLead);
  // The empty offer takes the activity away from the price, the price block and the bottom bar in
  // the same render.
  return isOver ? { ...choice, activityForSku: {} } : choice;
}

/** Calls back when an activity begins or ends. */
function useOnActivityChange(activity: PriceActivity | undefined, onActivityChange: () => unknown) {
  const seen = useRef(activity);
  // An effect event sees the latest callback without being a dependency, so a new reload function
  // doesn't run the effect again.
  const notice = useEffectEvent((now: PriceActivity | undefined) => {
    // Going from before to on, or from on to none, calls back; an activity that appears where
    // there was none does not. The comparison is by identity, so usePriceActivity must return the
    // same object while nothing changes, or every render would reload.
    if (seen.current && seen.current !== now) onActivityChange();
    seen.current = now;
  });
  useEffect(() => notice(activity), [activity]);
}

const styles = createStyles({
  top: { paddingTop: theme.space_sm, paddingHorizontal: theme.space_lg, backgroundColor: theme.white },
});
