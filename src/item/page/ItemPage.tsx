/*
 * Holds the state shared by an item's routes and connects their content to buying. The chosen SKU
 * id is turned by choiceOf into a choice, which feeds the prices, the body and the bottom bar.
 * Actions from the bar either go straight to the course and purchase hooks or open the SKU sheet,
 * whose confirmation then leads to the purchase. Picking a related item in the sheet loads that
 * item first and then changes the route parameter. A hook at the end keeps the selected SKU's
 * offer up to date.
 */
import { useCallback, useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import { MainPart, Part, useDispatch, useNavigation, useReload, useRoute } from '../../app/hub';
import { BasePage, useOnline } from '../../kit';
import { choiceOf } from '../cache';
import { usePrices, type PriceActivity } from '../price/activity';
import { isGift, type Purpose } from '../purchase/actions';
import { useCourse } from '../purchase/use-course';
import { usePurchase } from '../purchase/use-purchase';
import type { FullItem } from '../records';
import { ItemBottom } from './ItemBottom';
import { ItemBody } from './ItemBody';
import { ItemHeader } from './ItemHeader';

/**
 * The Item route has no entry, so its title is undefined.
 */
const titles: Record<string, string> = { ItemComments: '评价', ItemCourseList: '目录' };

/** The frame shared by an item's pages: the route's content, the purchase bar and the SKU sheet. */
export function ItemPage({ item }: { item: FullItem }) {
  const { routeName } = useRoute();
  const { setParams } = useNavigation('Item');
  const dispatch = useDispatch();
  const isOnline = useOnline();
  const itemId = item.fullItemDTO.item.id;

  // The selected SKU is local state, so that two pages of the same item don't share it.
  const [chosen, setChosen] = useState<{ itemId: number; skuId: number }>();
  // A choice counts only for the item it was made on. After choosing SKU 70 of item 7, a move to
  // item 8 gives undefined here, without an effect to reset the state.
  const skuId = chosen?.itemId === itemId ? chosen.skuId : undefined;
  const choice = useMemo(() => choiceOf(item, skuId), [item, skuId]);
  const { selectedSku, activityForSku } = choice;
  const { priceActivity } = usePrices(item, choice);
  useNewOffer(item, selectedSku?.id, choice.isKnown, priceActivity);

  const [sheet, setSheet] = useState<{ isOpen: boolean; purpose?: Purpose }>({ isOpen: false });
  const purchase = usePurchase(item);
  const course = useCourse(item, purchase);
  const openSheet = useCallback((purpose?: Purpose) => setSheet({ isOpen: true, purpose }), []);
  // The purpose is kept, so that the selector's type doesn't change while it closes.
  const closeSheet = () => setSheet((open) => ({ ...open, isOpen: false }));

  // A ref rather than state, because a changeItem call that is still waiting must see the latest
  // request and not the one from its own render.
  const wanted = useRef<number>(undefined);
  const changeItem = async (other: number) => {
    wanted.current = other;
    // A failed load becomes false instead of a rejection, and the page then stays on the present
    // item.
    const isThere = await dispatch({ type: 'item/getItemDetail', payload: { itemId: other } }).then(
      () => true,
      () => false,
    );
    // The last pick wins: if 8 and then 9 are picked, wanted is 9 when 8 arrives, so 8 doesn't
    // change the route.
    if (isThere && wanted.current === other) setParams({ itemId: other });
  };
  const reload = useReload();
  // The body has its own header, but the no-network page hides the body.
  const header = routeName === 'Item' && !isOnline ? <ItemHeader /> : undefined;

  return (
    <BasePage title={titles[routeName]} header={header} handleRefresh={reload}>
      {routeName === 'Item' && <ItemBody key={itemId} item={item} choice={choice} onChoose={openSheet} />}
      {routeName === 'ItemComments' && <MainPart name="ItemCommentsPage" key={itemId} itemId={itemId} />}
      {routeName === 'ItemCourseList' && (
        <MainPart name="ItemCourseList" onCourseListItemPress={course.openLesson} />
      )}
      <ItemBottom
        item={item}
        choice={choice}
        onAction={(kind) => {
          // The order matters: the two play kinds come first, then a course's addToCart, and any
          // other action on a course buys one piece directly. What remains needs the SKU sheet,
          // opened with 1 for addToCart and 2 otherwise.
          if (kind === 'play') course.play();
          else if (kind === 'joinAndPlay') course.joinAndPlay();
          else if (item.isCourse && kind === 'addToCart') course.addCourse(selectedSku);
          else if (item.isCourse) purchase.buyNow(selectedSku, 1, activityForSku);
          else openSheet(kind === 'addToCart' ? 1 : 2);
        }}
      />
      {!item.isCourse && !isGift(item) && (
        <Part
          name="ItemSkuSelector"
          itemId={itemId}
          visible={sheet.isOpen}
          type={sheet.purpose}
          closable
          onClose={closeSheet}
          skuConfirm={(...confirmed) => {
            closeSheet();
            purchase.confirm(...confirmed);
          }}
          selectSku={(skuId) => setChosen({ itemId, skuId })}
          selectRelation={changeItem}
        />
      )}
    </BasePage>
  );
}

/** Refetches the selected SKU's price after the item reloads, and when an activity starts or ends. */
function useNewOffer(
  item: FullItem,
  skuId: number | undefined,
  isKnown: boolean,
  activity: PriceActivity | undefined,
) {
  const dispatch = useDispatch();
  const itemId = item.fullItemDTO.item.id;
  const seen = useRef({ itemId, skuId, activity });
  // An effect event, so that it isn't a dependency of the effect below. The values seen last are
  // replaced before the early return, so each run compares with the one just before it.
  const reloadIfChanged = useEffectEvent((now: typeof seen.current, isCurrent: boolean) => {
    const before = seen.current;
    seen.current = now;
    // Activities are compared by identity, and only within the same item and SKU: switching to
    // another SKU is not a turn.
    const hasTurned =
      before.itemId === now.itemId && before.skuId === now.skuId && before.activity !== now.activity;
    // A SKU with isKnown false is fetched; when isKnown becomes true with the same activity,
    // nothing is. A later change of activity fetches again, although the SKU is known.
    if (now.skuId === undefined || (isCurrent && !hasTurned)) return;
    const payload = { itemId: now.itemId, skuId: now.skuId, isRefresh: true };
    void dispatch({ type: 'item/getFullItem', payload });
  });
  useEffect(() => reloadIfChanged({ itemId, skuId, activity }, isKnown), [itemId, skuId, activity, isKnown]);
}
