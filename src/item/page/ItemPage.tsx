import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Part, storedDivisionIds, useDispatch, useNavigation, useRoute } from '../../app/hub';
import { BasePage } from '../../kit';
import { choiceOf } from '../cache';
import SkuSelector from '../choice/SkuSelector';
import { CommentsPage } from '../comments/CommentsPage';
import { pricesOf, usePriceActivity } from '../price/activity';
import { isGift, type Purpose } from '../purchase/actions';
import { useCourse } from '../purchase/use-course';
import { usePurchase } from '../purchase/use-purchase';
import type { FullItem } from '../records';
import { BottomBar } from './BottomBar';
import { ItemBody } from './ItemBody';

const titles: Record<string, string> = { ItemComments: '评价', ItemCourseList: '目录' };

/** The frame of all pages of an item: what the route shows, the bar to buy it, and the choice of its forms. */
export function ItemPage({ item }: { item: FullItem }) {
  const { routeName } = useRoute();
  const { setParams } = useNavigation();
  const dispatch = useDispatch();
  const itemId = item.fullItemDTO.item.id;

  // The choice is this page's: another page of the same item keeps its own.
  const [chosen, setChosen] = useState<{ itemId: number; skuId: number }>();
  const choice = choiceOf(item, chosen?.itemId === itemId ? chosen.skuId : undefined);
  const { selectedSku, activityForSku } = choice;
  const priceActivity = usePriceActivity(activityForSku);
  const prices = pricesOf(item.fullItemDTO, selectedSku, activityForSku, priceActivity);
  const phase = priceActivity && `${priceActivity.kind} ${priceActivity.phase}`;
  useNewOffer(item, selectedSku?.id, choice.isKnown, phase);

  const [sheet, setSheet] = useState<{ isOpen: boolean; purpose?: Purpose }>({ isOpen: false });
  const purchase = usePurchase(item);
  const course = useCourse(item, purchase);
  const openSheet = (purpose?: Purpose) => setSheet({ isOpen: true, purpose });
  const closeSheet = () => setSheet((open) => ({ ...open, isOpen: false }));

  const wanted = useRef<number>(undefined);
  const changeItem = async (other: number) => {
    wanted.current = other;
    const isThere = await dispatch({ type: 'item/getItemDetail', payload: { itemId: other } }).then(
      () => true,
      () => false,
    );
    if (isThere && wanted.current === other) setParams({ itemId: other });
  };
  const refresh = async () => {
    const divisionIds = await storedDivisionIds();
    await dispatch({ type: 'item/getFullItem', payload: { itemId, divisionIds } }).catch(() => {});
  };

  return (
    <BasePage title={titles[routeName]} handleRefresh={refresh}>
      {routeName === 'Item' && (
        <ItemBody
          key={itemId}
          item={item}
          choice={choice}
          prices={prices}
          priceActivity={priceActivity}
          onChoose={() => openSheet()}
          onLesson={course.openLesson}
        />
      )}
      {routeName === 'ItemComments' && <CommentsPage itemId={itemId} />}
      {routeName === 'ItemCourseList' && (
        <Part name="ItemCourseList" onCourseListItemPress={course.openLesson} />
      )}
      <BottomBar
        item={item}
        choice={choice}
        amount={prices.amount}
        priceActivity={priceActivity}
        onAction={(kind) => {
          if (kind === 'play') course.play();
          else if (kind === 'joinAndPlay') void course.joinAndPlay();
          else if (item.isCourse && kind === 'addToCart') void course.addCourse(selectedSku).catch(() => {});
          else if (item.isCourse) purchase.buyNow(selectedSku, 1, activityForSku);
          else openSheet(kind === 'addToCart' ? 1 : 2);
        }}
      />
      {!item.isCourse && !isGift(item) && (
        <SkuSelector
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

/** Asks anew for what the chosen SKU costs: after a reload of the item, and when an activity begins or ends. */
function useNewOffer(item: FullItem, skuId: number | undefined, isKnown: boolean, phase: string | undefined) {
  const dispatch = useDispatch();
  const itemId = item.fullItemDTO.item.id;
  const seen = useRef({ itemId, skuId, phase });
  const look = useEffectEvent((now: typeof seen.current, isCurrent: boolean) => {
    const before = seen.current;
    seen.current = now;
    const hasTurned =
      before.itemId === now.itemId && before.skuId === now.skuId && before.phase !== now.phase;
    if (now.skuId === undefined || (isCurrent && !hasTurned)) return;
    const payload = { itemId: now.itemId, skuId: now.skuId, isRefresh: true };
    void dispatch({ type: 'item/getFullItem', payload });
  });
  useEffect(() => look({ itemId, skuId, phase }, isKnown), [itemId, skuId, phase, isKnown]);
}
