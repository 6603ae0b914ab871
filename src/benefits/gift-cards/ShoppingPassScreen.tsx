/*
 * Reveals the passwords of an order's cards in three steps: load the order's data, verify the
 * phone by SMS, then list the cards. `Steps` moves forward as each result arrives, and the
 * `checkValue` from the verification goes into every request for the list. From there, cards are
 * bound one by one or all at once, and the list is reloaded after each success.
 */
import { useCallback, useState } from 'react';
import { View } from 'react-native';
import { WithUser } from '../../accounts';
import { alreadyReported, Pending, useDispatch, useLoad, useRoute } from '../../app/hub';
import {
  BasePage,
  BottomButton,
  Button,
  DvaActivityIndicator,
  Pagination,
  Text,
  createStyles,
  theme,
  usePagedList,
} from '../../kit';
import { CardFace, cardStyles } from './BaseShoppingCard';
import { NoCards } from './CardRows';
import { CARDS_PER_PAGE, useConfirmBinding, validityOf } from './cards';
import type { PassCard, PassData } from './records';
import { getCardPassList } from './services';
import { ShoppingVerificationCode } from './ShoppingVerificationCode';

/** The passwords of the electronic cards bought in an order. They are discarded when the page closes. */
export default function ShoppingPassScreen() {
  // The order's id is also the key of `Steps`. A different order therefore starts with fresh
  // state, and the verification of one order is not carried over to another.
  const { orderId } = useRoute('ShoppingPass').params;
  return (
    <BasePage title="查看卡密">
      <WithUser>
        <Steps key={orderId} orderId={orderId} />
      </WithUser>
    </BasePage>
  );
}

function Steps({ orderId }: { orderId: number | string }) {
  const dispatch = useDispatch();
  // `load` keeps what remains of the result, which `Pending` needs to show progress or a failure.
  const { data: order, ...load } = useLoad(() =>
    dispatch({ type: 'shoppingCard/initPassData', payload: { orderId } }),
  );
  // Empty means not yet verified. The value is held only in this component's state, so leaving the
  // page means verifying again.
  const [checkValue, setCheckValue] = useState('');
  if (!order) return <Pending {...load} text="加载中" />;
  if (!checkValue) return <ShoppingVerificationCode phone={order.phone} onChecked={setCheckValue} />;
  // `checkValue` comes after the spread so that the verified value wins over one in `order`.
  return <PassCards {...order} checkValue={checkValue} />;
}

const keyOf = ({ cardNumber }: PassCard) => cardNumber;

function PassCards(passData: PassData) {
  const dispatch = useDispatch();
  const { orderId, activityIds, checkValue } = passData;
  const confirmBinding = useConfirmBinding();
  const list = usePagedList(
    getCardPassList,
    { orderId, activityIds, checkValue },
    { pageSize: CARDS_PER_PAGE },
  );
  // Taken out of `list` so that `drawCard` depends on this function alone and not on the whole
  // list object.
  const { reload } = list;
  const drawCard = useCallback(
    (card: PassCard) => {
      // The password, not the visible card number, is what goes out as `cardNum`. Wrapping
      // `reload` keeps the dispatch's result from being passed to it as an argument.
      const bind = () =>
        dispatch({ type: 'shoppingCard/bindCard', payload: { cardNum: card.secretValue } }).then(
          () => reload(),
          alreadyReported,
        );
      return <ShoppingPassCard itemData={card} onBindPress={() => void confirmBinding('当前', bind)} />;
    },
    [confirmBinding, dispatch, reload],
  );
  // Sends the whole pass data, including `checkValue`, instead of the loaded rows, which may be
  // only the first pages.
  const bindAll = () =>
    dispatch({ type: 'shoppingCard/bindAllCard', payload: passData }).then(() => reload(), alreadyReported);
  // Binding all is offered from two loaded rows on; a single card has its own button.
  return (
    <>
      <Pagination
        list={list}
        renderRow={drawCard}
        keyOf={keyOf}
        header={<View style={styles.top} />}
        emptyComponent={<NoCards />}
        showsScrollBar={false}
      />
      {list.rows.length > 1 && (
        <BottomButton type="warning" onClick={() => void confirmBinding('全部', bindAll)}>
          全部绑定到当前账号
        </BottomButton>
      )}
      <DvaActivityIndicator effectNames={['shoppingCard/bindCard', 'shoppingCard/bindAllCard']} />
    </>
  );
}

/**
 * Builds on `CardFace` directly, because a `PassCard` is drawn with its password where the other
 * cards show a balance. The status may be a number or a text, so it is converted first: "1" and 1
 * both read as bound and hide the button.
 */
const ShoppingPassCard = ({ itemData: card, onBindPress }: { itemData: PassCard; onBindPress(): void }) => (
  <View style={cardStyles.row}>
    <CardFace cardNum={card.cardNumber} total={card.totalAmount}>
      <View style={[cardStyles.band, cardStyles.strip, styles.band, styles.secretLine]}>
        <Text style={cardStyles.text}>卡密</Text>
        {/* A text of its own: phones ignore `selectable` inside of another text. */}
        <Text selectable style={styles.secret}>
          {card.secretValue}
        </Text>
      </View>
      <View style={[cardStyles.band, styles.band]}>
        <Text style={cardStyles.text}>有效期: {validityOf(card)}</Text>
        {Number(card.status) === 1 ? (
          <Text style={cardStyles.text}>√ 已绑定</Text>
        ) : (
          <Button size="small" onClick={onBindPress} style={styles.bind}>
            绑定
          </Button>
        )}
      </View>
    </CardFace>
  </View>
);

const styles = createStyles({
  top: { height: theme.space_md },
  band: { flex: 3 },
  secretLine: { justifyContent: 'flex-start', gap: theme.space_xs },
  secret: { fontSize: theme.font_size_headline, fontWeight: '600', letterSpacing: 1, color: theme.white },
  bind: { width: 64, borderColor: 'transparent', backgroundColor: theme.gold },
});
