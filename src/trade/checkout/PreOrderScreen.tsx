/*
 * Shows the order to confirm, as the cart model has priced it, and gathers what the buyer adds
 * before submitting. The model holds one order for all confirm pages, so the outer component first
 * checks that it belongs to this page and reloads it otherwise. The inner one lays out a single
 * quote, passes its parts to the rows and the bottom bar, and alerts the buyer to what blocks it.
 * Notes live in the outer component, the phone check in the inner one.
 */
import { useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';
import {
  Pending,
  useEffectState,
  useNavigation,
  useReload,
  useRoute,
  useShop,
  useWhileFocused,
} from '../../app/hub';
import { ActivityIndicator, BasePage, FormScroll, Modal, createStyles, useDialogs } from '../../kit';
import { Card } from '../Card';
import { Tip } from '../Tip';
import { askForAddress } from './address-alert';
import { IN_STORE } from '../cart/kinds';
import { PlatformOrderInfo } from './PlatformOrderInfo';
import { BottomAddress, PreOrderAddressSelector } from './PreOrderAddressSelector';
import { PreOrderBottomBar } from './PreOrderBottomBar';
import { PreOrderShop } from './PreOrderShop';
import { PreOrderVerificationCode } from './PreOrderVerificationCode';
import type { PreOrderAnswer } from './records';
import type { PricedOrder } from './state';
import { UnansweredNotice } from './UnansweredNotice';

/** At this scroll offset the address row is out of view. */
const ADDRESS_LINE_HEIGHT = 60;

/** The confirm-order page. */
export default function PreOrderScreen() {
  // The route key identifies this page. The model's `visit` is compared with it to tell whose
  // order is stored.
  const { key } = useRoute('PreOrder');
  const { visit, preOrder, hasFailed } = useShop(({ cart }) => ({
    visit: cart.preOrderRequest?.visit,
    preOrder: cart.preOrder,
    hasFailed: cart.preOrderCallError,
  }));
  // Pricing is looked up without a key, so this also reflects a load started by another confirm
  // page. Submission, below, is looked up by this page's key.
  const rendering = useEffectState('cart/getPreOrder');
  const isSubmitting = useEffectState('cart/onSubmitOrder', key).loading;
  /** The buyer's notes, kept here so that they survive repricing. */
  const [notes, setNotes] = useState<Readonly<Record<number, string>>>({});
  const reload = useReload();

  // Reload if another confirm page has replaced this page's order in the model, or the login has changed. As long as the
  // model has none at all, this page's own load is on its way.
  const isOwn = visit === key;
  // With no visit stored and a load running, this does nothing. With the visit of another page it
  // reloads at once, even during a load. As an effect event it reads the latest values without
  // making the effect below depend on them.
  const reclaim = useEffectEvent(() => (!visit && rendering.loading) || reload());
  useWhileFocused(() => void (isOwn || reclaim()), [isOwn]);

  const isBusy = rendering.loading || isSubmitting;
  // An order of this page's own comes first, so it stays on screen even if a later load fails. The
  // failure is shown only once nothing is running; until then the content is empty and the
  // indicator tells of the work.
  const content = () => {
    if (isOwn && preOrder) return <PreOrder {...{ preOrder, notes, setNotes, isBusy }} />;
    const isLost = !isBusy && (rendering.failure || (isOwn && hasFailed));
    return isLost ? <Pending loading={false} failure={rendering.failure} /> : null;
  };
  // A refresh does nothing while this page has its own order, and reloads otherwise.
  return (
    <BasePage title="确认订单" handleRefresh={() => (isOwn && preOrder) || reload()}>
      <UnansweredNotice />
      {content()}
      <ActivityIndicator toast animating={isBusy} />
    </BasePage>
  );
}

interface PreOrderProps {
  preOrder: PricedOrder;
  notes: Readonly<Record<number, string>>;
  setNotes(notes: Readonly<Record<number, string>>): void;
  isBusy: boolean;
}

/**
 * One shared object for the empty fields, used at the start and whenever a new quote arrives.
 */
const noCheck = { verifyMobile: '', verifyCode: '' };

function PreOrder({ preOrder, notes, setNotes, isBusy }: PreOrderProps) {
  const { key, params } = useRoute('PreOrder');
  const { orderSource } = params;
  const isSubmitting = useEffectState('cart/onSubmitOrder', key).loading;
  // The store's address is kept apart from the buyer's selected one, so an in-store order leaves
  // that choice untouched.
  const address = useShop(({ user }) =>
    orderSource === IN_STORE ? user.storeAddress : user.selectedAddress,
  );
  const visible = preOrder.visibleInfo ?? {};
  // The source "order" hides the address even if the flag is set. The same source is passed on as
  // `isBalance` below.
  const showsAddress = orderSource !== 'order' && !!visible.addressInfoIsVisible;
  // An address that isn't shown can't be lacking, so such orders are never held up for one.
  const lacksAddress = showsAddress && !address.id;
  const [isScrolled, setScrolled] = useState(false);
  // Every new quote clears the phone verification fields.
  const [typed, setTyped] = useState({ of: preOrder, check: noCheck });
  // The typed values carry the quote they were typed for. If a code was typed for one quote and
  // another object arrives, the comparison fails in that very render, so the old code can't reach
  // the bottom bar.
  const check = typed.of === preOrder ? typed.check : noCheck;
  useQuoteAlerts(preOrder, lacksAddress);

  const tip = preOrder.extra?.fullPresaleShippingTip;
  // The strip needs an address and an offset above 60: at 60 it is still hidden, at 61 it shows.
  const footer = (
    <View>
      {showsAddress && isScrolled && !lacksAddress && <BottomAddress address={address} />}
      <PreOrderBottomBar
        {...{ preOrder, lacksAddress, isBusy }}
        entries={{ buyerNoteValues: notes, ...check }}
      />
    </View>
  );
  // While busy, the whole body ignores touches, including the footer with its button, so neither
  // the notes nor the coupon can be changed by touch under a running request.
  return (
    <View collapsable={false} style={[styles.body, isBusy && styles.still]}>
      <FormScroll
        fills
        footer={footer}
        isSending={isSubmitting}
        onScroll={(offset) => setScrolled(offset > ADDRESS_LINE_HEIGHT)}
      >
        {showsAddress && <PreOrderAddressSelector address={address} />}
        {preOrder.orderList?.map(({ shop, activityOrderList }) => (
          <PreOrderShop
            key={shop.id}
            shop={shop}
            activityOrderList={activityOrderList}
            note={visible.buyerNoteIsVisible ? (notes[shop.id] ?? '') : undefined}
            onNote={(note) => setNotes({ ...notes, [shop.id]: note })}
          />
        ))}
        {!!tip && (
          <Card>
            <Tip text={tip} />
          </Card>
        )}
        {visible.mobileCheckVisible && (
          <PreOrderVerificationCode {...check} onChange={(next) => setTyped({ of: preOrder, check: next })} />
        )}
        <PlatformOrderInfo preOrder={preOrder} isBalance={orderSource === 'order'} />
      </FormScroll>
    </View>
  );
}

/** Alerts once per quote about anything that blocks the order. */
function useQuoteAlerts(preOrder: PreOrderAnswer, lacksAddress: boolean) {
  const { navigate, goBack } = useNavigation();
  const hasFailed = useShop(({ cart }) => cart.preOrderCallError);
  const dialogs = useDialogs();
  const told = useRef<unknown>(undefined);
  // A missing address is asked for first, and the other alert is then skipped. After a failed call
  // the address prompt is left out and the server's reason may show instead. Only an explicit
  // `canBuy` of false with a text alerts. `String` lets both 1 and "1" offer the change of
  // address.
  const tell = useEffectEvent(() => {
    const { canBuy, content, operation } = preOrder.purchaseStatus ?? {};
    if (lacksAddress && !hasFailed) askForAddress(dialogs, navigate);
    else if (canBuy === false && content)
      Modal.alert('提示', content, [
        { text: '返回', onPress: goBack },
        ...(String(operation) === '1'
          ? [
              {
                text: '切换地址',
                type: 'primary' as const,
                onPress: () => navigate('AddressSelect', { reloadBack: true }),
              },
            ]
          : []),
      ]);
  });
  // Remembers the `priceInfo` object of the last quote handled. Returning to the page with the
  // same object stays silent, while a new quote brings a new object and is checked again, even if
  // its prices are equal.
  useWhileFocused(() => {
    if (told.current === preOrder.priceInfo) return;
    // Noted even when there is nothing to tell, so an address that goes missing later under the
    // same quote raises no alert here.
    told.current = preOrder.priceInfo;
    tell();
  }, [preOrder.priceInfo]);
}

const styles = createStyles({
  body: { flex: 1 },
  still: { pointerEvents: 'none' },
});
