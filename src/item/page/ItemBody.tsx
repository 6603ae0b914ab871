/*
 * Lays out the item page's scrolling content below its tabs and decides which blocks show for a
 * book, a course or a gift. The upper blocks come with this module, while the lower ones arrive
 * through `useModule` and are drawn slice by slice. One `sections` object ties the page together:
 * the scroll view and the blocks report their positions to it, and the tabs read the active
 * section from it and ask it to scroll.
 */
import { memo, useState } from 'react';
import { View } from 'react-native';
import { Part, useModule, useNavigation, useShop } from '../../app/hub';
import { Boundary, NavLine, PageScroll, RetryButton, createStyles, useSlices } from '../../kit';
import type { Choice } from '../cache';
import { selectedText } from '../choice/selected-text';
import { ItemInfo } from '../price/ItemInfo';
import { isGift } from '../purchase/actions';
import type { RecommendEntry } from '../recommend/records';
import type { FullItem } from '../records';
import ItemDelivery from '../rows/ItemDelivery';
import ItemPromotions from '../rows/ItemPromotions';
import { AuthorRows } from './AuthorRows';
import { Gap } from './Gap';
import { ItemHeader, type Section } from './ItemHeader';
import { createSections, useTab, type Sections } from './sections';

interface ItemBodyProps {
  item: FullItem;
  choice: Choice;
  onChoose(): void;
}

/**
 * One shared array, so that an item without entries passes the same value on each render and
 * memoised blocks aren't drawn again.
 */
const noEntries: readonly RecommendEntry[] = [];

/** The item's scrolling content. Memoised, so that opening the SKU sheet doesn't re-render it. */
export const ItemBody = memo(function ItemBody({ item, choice, onChoose }: ItemBodyProps) {
  const { id: itemId } = item.fullItemDTO.item;
  // Only an explicit false turns recommendations off; an unset setting counts as on. They are
  // awaited until the item has a list in the state, and an empty list ends the wait too.
  const { recommended, isAwaited, sameAuthor } = useShop((state) => ({
    isAwaited: state.user.recommendedSettings !== false && !state.item.recommends[itemId],
    recommended: (state.user.recommendedSettings !== false && state.item.recommends[itemId]) || noEntries,
    sameAuthor: state.item.otherRecommends[itemId] ?? noEntries,
  }));
  // False for a course, which shows its recommendations inside `CourseParts`, so the block at the
  // end would repeat them.
  const hasRecommendations = !item.isCourse && recommended.length > 0;
  // Created once for each mounted body. A new object on a later render would lose the positions
  // already reported.
  const [sections] = useState(() => createSections());
  // Undefined means that the note is closed; otherwise it names the rules to show.
  const [rules, setRules] = useState<'presell' | 'simple'>();

  const { module: Lower, failed, retry } = useModule('itemLowerBlocks');
  // Rendered in slices, so that the first picture doesn't wait for content below the fold. The blocks are memoised, since
  // each slice renders the body again.
  const slices = useSlices(Lower ? 3 : 1);
  // Until the lower blocks have loaded the limit is 1, so only the rows can show. After that the
  // second slice adds comments and the author's works, and the third adds the details, the
  // recommendations and the note.
  const [hasRows, hasComments, isComplete] = [slices >= 1, slices >= 2, slices >= 3];

  const { selectedSku } = choice;
  // The row for choosing shows if the selected SKU has attributes or the item has related ones; a
  // plain single-SKU book goes without it.
  const isChoice = !!selectedSku?.attributes?.length || !!item.itemRelation;
  return (
    <View style={styles.page}>
      {/* The tab shows while recommendations load: nearly every item has some, and a late tab would shift the others. */}
      <Tabs item={item} sections={sections} hasRecommendations={hasRecommendations || isAwaited} />
      <PageScroll ref={sections.setList} onScroll={sections.scrolled} showsScrollBar={false}>
        <View onLayout={sections.laidOut.item}>
          <ItemInfo item={item} choice={choice} imageOffset={sections.imageOffset} onRules={setRules} />
          {hasRows && (
            <Boundary resetKey={item}>
              <ItemPromotions item={item} />
            </Boundary>
          )}
          {Lower && hasRows && item.isCourse && (
            <Boundary resetKey={item}>
              <Lower.CourseParts
                item={item}
                isAwaited={isAwaited}
                recommended={recommended}
                sameAuthor={sameAuthor}
              />
            </Boundary>
          )}
          {hasRows && !item.isCourse && (
            <>
              <AuthorRows item={item} />
              {!isGift(item) && isChoice && (
                <Gap>
                  <NavLine hideBorder onClick={() => onChoose()} navLineRightStyle={styles.nothing}>
                    {selectedText(item, selectedSku)}
                  </NavLine>
                </Gap>
              )}
              {!isGift(item) && <ItemDelivery item={item} skuId={selectedSku?.id} />}
            </>
          )}
          {Lower && hasComments && !item.isCourse && (
            <>
              <Boundary resetKey={item}>
                <Lower.CommentsBlock itemId={itemId} comments={item.itemComments} />
              </Boundary>
              <Lower.AuthorWorks itemId={itemId} entries={sameAuthor} />
            </>
          )}
        </View>
        {failed && <RetryButton retry={retry} />}
        {Lower && isComplete && (
          <View onLayout={sections.laidOut.detail}>
            <Lower.ItemDetailInfo item={item} sections={sections} />
          </View>
        )}
        {Lower && isComplete && hasRecommendations && (
          <Lower.Recommended itemId={itemId} entries={recommended} sections={sections} />
        )}
      </PageScroll>
      {(isComplete || !!rules) && (
        <Part name="ItemNote" visible={!!rules} itemNoteType={rules} onClose={() => setRules(undefined)} />
      )}
    </View>
  );
});

interface TabsProps {
  item: FullItem;
  sections: Sections;
  hasRecommendations: boolean;
}

/** Subscribes to the active tab itself, so that scrolling doesn't re-render the body. */
function Tabs({ item, sections, hasRecommendations }: TabsProps) {
  // Comments and the course list are pages of their own, while the other sections are places in
  // this scroll view.
  const { navigate } = useNavigation();
  const { item: dto } = item.fullItemDTO;
  const params = { itemId: dto.id, shopId: dto.shopId };
  // Receives the pressed tab from the header.
  const open = (section: Section) => {
    if (section === 'comment') navigate('ItemComments', params);
    else if (section === 'list') navigate('ItemCourseList', params);
    else sections.moveTo(section);
  };
  return (
    <ItemHeader
      item={dto}
      currentTab={useTab(sections)}
      hasRecommendations={hasRecommendations}
      moveTo={open}
    />
  );
}

/**
 * The zero minimum height lets the page shrink below its content, so that the scroll view scrolls
 * inside it and doesn't stretch it.
 */
const styles = createStyles({
  page: { flex: 1, minHeight: 0 },
  nothing: { flexGrow: 0 },
});
