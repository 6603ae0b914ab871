/*
 * Serves two purposes under one route. For viewing, `MyCards` pages through the user's cards from
 * the server; for selecting, `CardChoice` shows the lists that came with the cart's pre-order.
 * Both use `useCardTabs` to switch between usable and unusable cards, and both place the form for
 * binding a card in the list's header. The choice itself lives in the cart, so the button at the
 * bottom merely goes back.
 */
import { useRef } from 'react';
import { WithUser } from '../../accounts';
import { CloseScreen, useDispatch, useNavigation, useOnReturn, useRoute, useShop } from '../../app/hub';
import {
  BasePage,
  BottomButton,
  DvaActivityIndicator,
  ListView,
  PaginationFlatList,
  usePagedList,
  type ListHandle,
} from '../../kit';
import type { GiftCardBenefit } from '../../trade/checkout/records';
import { DisabledShoppingCard, NoCards, SelectShoppingCard, UsableShoppingCard } from './CardRows';
import { CARDS_PER_PAGE, toGiftCard } from './cards';
import { ExchangeComponent } from './ExchangeComponent';
import type { GiftCard } from './records';
import { getCardList } from './services';
import { useCardTabs } from './use-card-tabs';

/** The user's gift cards, either to view or to select for the order being confirmed. */
export default function ShoppingCardScreen() {
  // Any other type, or none, shows the user's own cards.
  const isSelect = useRoute('ShoppingCard').params.type === 'select';
  return (
    <BasePage title={isSelect ? '选择礼品卡' : '我的礼品卡'}>
      <WithUser>{isSelect ? <CardChoice /> : <MyCards />}</WithUser>
    </BasePage>
  );
}

/**
 * The row renderers stand outside the components so that they keep their identity between renders.
 */
const drawUsable = (card: GiftCard) => <UsableShoppingCard itemData={card} />;
const drawUnusable = (card: GiftCard) => <DisabledShoppingCard itemData={card} />;

function MyCards() {
  const dispatch = useDispatch();
  // The tab counts come from the store, not from the loaded pages, which hold only part of the
  // cards.
  const { isUsable, header, pinned, onScroll } = useCardTabs(useShop(({ shoppingCard }) => shoppingCard));
  // Each page that loads also refreshes the tab counts. The dispatch isn't awaited, so the rows
  // don't wait for it, and a failed page skips it.
  const fetch: typeof getCardList = async (query) => {
    const page = await getCardList(query);
    void dispatch({ type: 'shoppingCard/getCardNum' });
    return page;
  };
  // `history` selects the unusable cards, so the query changes with the tab.
  const list = usePagedList(fetch, { history: !isUsable }, { pageSize: CARDS_PER_PAGE });
  return (
    <>
      <PaginationFlatList
        list={list}
        renderRow={isUsable ? drawUsable : drawUnusable}
        header={header(<ExchangeComponent type="common" onBound={list.restart} />)}
        emptyComponent={<NoCards />}
        onScroll={onScroll}
        scrollThrottle={50}
        showsScrollBar={false}
      />
      {pinned}
    </>
  );
}

const drawChoice = (entry: GiftCardBenefit) => <SelectShoppingCard itemData={entry} />;
/**
 * Refused entries are order entries too, so they are converted here, while `SelectShoppingCard`
 * converts its own.
 */
const drawRefused = (entry: GiftCardBenefit) => <DisabledShoppingCard itemData={toGiftCard(entry)} />;
const keyOf = ({ benefitId }: GiftCardBenefit) => benefitId;

function CardChoice() {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  const { hasOrder, isPriced, benefitInfo } = useShop(({ cart }) => ({
    hasOrder: !!cart.preOrder,
    isPriced: cart.isPriced,
    benefitInfo: cart.preOrder?.benefitInfo,
  }));
  // Until the order has benefit info, both lists are empty and both counts are 0.
  const available = benefitInfo?.availableList ?? [];
  const unavailable = benefitInfo?.unavailableList ?? [];
  const list = useRef<ListHandle>(null);
  // The callback gives the tabs a way to jump to the top of the list without animation. The
  // optional chaining covers the time when no list is mounted.
  const { isUsable, header, pinned, onScroll } = useCardTabs(
    { canUseNum: available.length, canNotUseNum: unavailable.length },
    () => list.current?.scrollTo({ y: 0, animated: false }),
  );
  // Back from the login that had expired when a card was chosen.
  useOnReturn(() => void (isPriced || dispatch({ type: 'cart/getPreOrder', payload: {} })));
  // Without a pre-order there is nothing to choose for, so the screen closes. The check has to
  // stay below the hooks, which React needs to run in the same order on every render.
  if (!hasOrder) return <CloseScreen />;
  return (
    <>
      <ListView
        ref={list}
        rows={isUsable ? available : unavailable}
        renderRow={isUsable ? drawChoice : drawRefused}
        keyOf={keyOf}
        header={header(<ExchangeComponent type="select" />)}
        empty={<NoCards />}
        onScroll={onScroll}
        scrollThrottle={50}
        showsScrollBar={false}
      />
      {pinned}
      {isUsable && <BottomButton onClick={goBack}>完成</BottomButton>}
      <DvaActivityIndicator effectName="cart/getPreOrder" />
    </>
  );
}
