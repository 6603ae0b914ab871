/*
 * Shows the goods found by one request and lets the shopper refine it. useResults owns the request
 * and its pages. Filter choices and new words from the pop-up both pass through onFilterChange,
 * which closes whatever is open and changes the request, and the list, facets and publisher follow
 * from that. A single popup state serves the filter and the word search, so they can't be open
 * together.
 */
import { useCallback, useRef, useState } from 'react';
import { View } from 'react-native';
import { linkTo, useRoute } from '../../app/hub';
import { BasePage, Text, createStyles, theme, type ListHandle, type ScrollEvent } from '../../kit';
import { ActivityBar } from '../add-on/ActivityBar';
import { useAddOn } from '../add-on/use-add-on';
import { SearchFilter, type Popup } from '../filter/SearchFilter';
import { columnSwitchOf } from '../filter/SortBar';
import type { OnFilterChange } from '../filter/values';
import ItemList from '../list/ItemList';
import SearchBackToTop from '../list/SearchBackToTop';
import SearchPopModal from '../pop/SearchPopModal';
import PublisherCard from '../shop-cards/PublisherCard';
import { NoHits } from './NoHits';
import { SearchTopBar } from './SearchTopBar';
import { useResults } from './use-results';

const BACK_TO_TOP_OFFSET_PX = 2000;
const HITS_IN_VIEW = 6;

/** The results of a search, a coupon's goods, or a promotion's goods with add-to-cart buttons. */
export default function SearchScreen() {
  const { params } = useRoute('Search');
  const { type, extra, recommendType } = params;
  const { request, changeFilter, list, facets, publisher } = useResults(params);
  const { keyword, searchType, activityId = '', activityCode } = request;
  // A promotion without an activityId is shown as a plain search, without cart buttons,
  // ActivityBar or offer strip. A coupon needs no id: it gets the strip and hides the publisher
  // card, but has no cart buttons.
  const isAddOn = type === 'activity' && !!activityId;
  const isOffer = isAddOn || type === 'activity-coupon';
  // A label "A" and a description "B" give "A B", and one of them alone gives just that text. The
  // value is false outside an offer and '' when both texts are absent, and either one leaves the
  // strip out.
  const offerText = isOffer && [extra?.label, extra?.desc].filter(Boolean).join(' ');
  const { addToCart, skuSheet } = useAddOn(activityId, activityCode);

  const [popup, setPopup] = useState<Popup>();
  const onFilterChange: OnFilterChange = useCallback(
    (change) => {
      setPopup(undefined);
      changeFilter(change);
    },
    [changeFilter],
  );
  // The layout is kept apart from the request, so it survives new filters and new words. Each
  // newly mounted screen starts with two columns.
  const [isTwoCol, setTwoCol] = useState(true);
  const columnSwitch = columnSwitchOf(isTwoCol);

  const view = useRef<ListHandle>(null);
  const [showBackToTop, setShowBackToTop] = useState(false);
  // Stores only whether the limit has been passed, not the offset, so that scrolling doesn't
  // redraw the whole screen for each new position. At 2000 the button is still hidden; at 2001 it
  // shows.
  const onScroll = ({ nativeEvent }: ScrollEvent) =>
    setShowBackToTop(nativeEvent.contentOffset.y > BACK_TO_TOP_OFFSET_PX);

  const header = (
    <SearchTopBar
      keyword={keyword}
      onSearch={() => setPopup('words')}
      rightSvg={columnSwitch.icon}
      rightName={columnSwitch.name}
      rightExecutionFunction={() => setTwoCol(!isTwoCol)}
    />
  );
  // A refresh retries a list that has failed and otherwise does nothing. The filter may compare
  // searchType with 'home' directly, because requestOf has already turned a missing or unknown
  // channel into 'home' and later changes keep it.
  return (
    <BasePage
      heading={isAddOn ? '凑单' : '搜索结果'}
      header={header}
      handleRefresh={() => list.failed && list.retry()}
    >
      {publisher && !isOffer && (
        <PublisherCard
          name={publisher.name}
          img={publisher.logo}
          introduction={publisher.introduction}
          link={linkTo('Shop', { shopId: publisher.id })}
        />
      )}
      <SearchFilter
        {...{ facets, popup, setPopup, onFilterChange }}
        filter={request}
        displayFilters={isAddOn ? [1] : [1, 2]}
        isVirtualItem={searchType !== 'home'}
      >
        {offerText ? (
          <View style={styles.strip}>
            <Text numberOfLines={1} style={styles.stripText}>
              {offerText}
            </Text>
          </View>
        ) : null}
        <ItemList
          ref={view}
          label="搜索结果"
          list={list}
          isTwoCol={isTwoCol}
          initialRows={HITS_IN_VIEW}
          onAddToCart={isAddOn ? addToCart : undefined}
          onScroll={onScroll}
          emptyComponent={<NoHits keyword={keyword} recommendType={recommendType} />}
        />
        <SearchBackToTop
          showBackToTop={showBackToTop}
          onToTopBtnClick={() => view.current?.scrollTo({ y: 0 })}
        />
      </SearchFilter>
      {isAddOn && <ActivityBar activityId={activityId} />}
      {skuSheet}
      <SearchPopModal
        visible={popup === 'words'}
        q={keyword}
        searchType={searchType}
        onClose={() => setPopup(undefined)}
        onSearchInputSubmit={(words) => onFilterChange({ keyword: words })}
      />
    </BasePage>
  );
}

const styles = createStyles({
  strip: {
    height: 32,
    justifyContent: 'center',
    marginBottom: theme.space_sm,
    paddingHorizontal: theme.space_md,
    backgroundColor: theme.primary_background,
  },
  stripText: { fontSize: theme.font_size_caption, color: theme.brand_primary },
});
