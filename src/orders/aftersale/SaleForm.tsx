/*
 * Builds and sends a request to return or replace one order line. Quantity and refund are tied
 * together: the stepper asks the server to price the wanted quantity, and the answer updates the
 * quantity, its maximum and the amount in one go. The amount stays as typed text and is converted
 * to fen on each render. Submitting runs a series of checks, sends one application and leaves the
 * screen unless the result is false.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Keyboard, View } from 'react-native';
import { YUAN_SIGN, formatPrice, useDispatch, useEffectState, useNavigation } from '../../app/hub';
import {
  BottomButton,
  ChoiceBox,
  ControlledTextInput,
  FormScroll,
  ImageInput,
  Modal,
  NavLine,
} from '../../kit';
import { SelectorPicker, Stepper, Text, Toast, createStyles, theme } from '../../kit';
import { shortLabel } from '../../trade';
import { OrderItem } from '../cards/OrderItem';
import { Block, OrderBox } from '../cards/OrderItemMuster';
import { SALE_SERVICE_TYPE } from '../config/status';
import { afterwards } from '../operations/confirm';
import type { ReverseApplyPage, ReverseType, TradeLine } from './records';
import { refundFen } from './refund-amount';
import { isGoodsBack } from './reverse-actions';

const NOTHING_OFFERED = '该商品暂不支持在线申请售后，请联系客服';

/**
 * Takes its starting type and quantity from `page` on the first render only, so the page must be
 * loaded by then. Another line needs a fresh mount, which SaleServiceScreen gets by setting a key.
 */
export function SaleForm({ page, line }: { page: ReverseApplyPage; line: TradeLine }) {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  // Also busy while a new quantity is being priced, since submitting would send the old one.
  const isSending = useEffectState('order/applyRefund', line.tradeOrderLineId).loading;
  const isPricing = useEffectState('order/returnDynamicCalculate').loading;
  // A missing value counts as 0, which hides the stepper, prevents the automatic price request and
  // stops submitting at its first check.
  const maxQuantity = page.availableApplyQuantity ?? 0;
  // The back end has no call that requests one of the other types.
  const offered = SALE_SERVICE_TYPE.filter(
    ({ type, value }) => isGoodsBack(value) && page.availableReverseTypes?.some(({ code }) => code === type),
  );

  // Undefined when nothing is offered; submitService then answers with NOTHING_OFFERED.
  const [type, setType] = useState<ReverseType | undefined>(offered[0]?.value);
  const [quantity, setQuantity] = useState(maxQuantity);
  // Undefined means that no price has arrived yet, while Infinity means that one arrived without a
  // maximum. needsMaximum relies on this difference, so the two must not be merged.
  const [maxFen, setMaxFen] = useState<number>();
  const [amount, setAmount] = useState('');
  const [pickedReason, setPickedReason] = useState<string>();
  const [reasonModal, setReasonModal] = useState(false);
  const [images, setImages] = useState<string[]>([]);
  const [buyerNotes, setBuyerNotes] = useState('');
  // The description serves as both value and label, so the application carries the reason's text
  // and not its code.
  const reasons = ((type && page.reasonTypesByReverseType?.[type]) || []).map(({ desc }) => ({
    value: desc,
    label: desc,
  }));
  // Until the shopper picks a reason, the first one listed for the current type applies, and it is
  // also the one sent.
  const reason = pickedReason ?? reasons[0]?.value ?? '';

  // Numbers the price requests so that only the newest answer counts. It is a ref because
  // callbacks from earlier renders must see the current number, and changing it needs no render.
  const latestRequest = useRef(0);
  /** A new quantity is shown only once its maximum refund has loaded. */
  const fetchDynamicCalculate = (wanted: number) => {
    // For example, stepping from 3 to 2 and then to 1 sends requests 1 and 2. If the answer to
    // request 1 comes last, it is dropped, as the ref already holds 2, and the quantity stays 1.
    const request = ++latestRequest.current;
    const asked = dispatch({ type: 'order/returnDynamicCalculate', param: { ...line, quantity: wanted } });
    void afterwards(asked, (answer) => {
      if (request !== latestRequest.current) return;
      // Without a maximum, the shopper types the amount and the server judges it: 0 would give the goods away.
      const maximum = answer?.availableRefundAmount ?? undefined;
      setQuantity(wanted);
      setMaxFen(maximum ?? Infinity);
      setAmount(maximum === undefined ? '' : String(formatPrice(maximum)));
    });
  };
  // True only for a return whose quantity has not been priced. A form that starts on replacement
  // asks for nothing until the shopper switches to return or uses the stepper.
  const needsMaximum = type === 'return' && quantity > 0 && maxFen === undefined;
  // Reads the current quantity without making it a dependency. The effect runs when needsMaximum
  // changes, so a request that brings no answer isn't repeated in a loop; submitting asks again
  // instead.
  const askForMaximum = useEffectEvent(() => fetchDynamicCalculate(quantity));
  useEffect(() => {
    if (needsMaximum) askForMaximum();
  }, [needsMaximum]);

  // With "12.346" typed and a maximum of 1000, this is 1000, not 1235; unreadable text gives
  // undefined. Both the blur handler and submitService use it, so the tidied amount and the sent
  // one share a source.
  const fen = refundFen(amount, maxFen);
  const submitService = () => {
    if (quantity <= 0) return Toast.info('售后商品件数不能为0');
    if (!isGoodsBack(type)) return Toast.info(NOTHING_OFFERED);
    // The first price never came: ask again, rather than send an amount that nobody has checked.
    if (needsMaximum) return fetchDynamicCalculate(quantity);
    // A replacement carries no refund, so its amount is neither checked nor sent.
    if (type === 'return' && fen === undefined) return Toast.info('请输入正确的退款金额。');
    const application = { ...line, type, quantity, imageList: images, initiateReason: reason, buyerNotes };
    // The amount travels as a string of fen: "12.34" becomes "1234" if the maximum allows it.
    const param = type === 'return' ? { ...application, refundAmount: String(fen) } : application;
    return afterwards(dispatch({ type: 'order/applyRefund', param }), (isDone) => {
      // Only an explicit false keeps the form open with its input; any other result, undefined
      // included, counts as done.
      if (isDone === false) return;
      Toast.info(type === 'return' ? '退货申请成功' : '换货申请成功');
      goBack();
    });
  };

  const pickReason = () => {
    // An input may still have focus, and its keyboard would compete with the popup for space.
    Keyboard.dismiss();
    setReasonModal(true);
  };

  const { skuDetail } = page;
  const submit = (
    <BottomButton loading={isSending || isPricing} onClick={submitService}>
      提交
    </BottomButton>
  );
  return (
    <FormScroll fills footer={submit} isSending={isSending}>
      <OrderBox style={styles.goods}>
        <OrderItem
          skuInfo={{ ...skuDetail, skuName: skuDetail?.name }}
          quantity={skuDetail?.quantity}
          displayFee={page.tradeOrderLine?.unitPrice}
        />
        <View style={styles.row}>
          <Text kind="note" style={styles.fill}>
            当前最多可申请{maxQuantity}件
          </Text>
          {maxQuantity > 0 && (
            <Stepper min={1} max={maxQuantity} value={quantity} onChange={fetchDynamicCalculate} />
          )}
        </View>
      </OrderBox>
      <Block title="选择售后类型">
        {!offered.length && <Text>{NOTHING_OFFERED}</Text>}
        <View role="radiogroup" aria-label="售后类型" style={styles.types}>
          {offered.map(({ value, label }) => (
            <ChoiceBox
              key={value}
              name={label}
              checked={value === type}
              onChoose={() => {
                // Reasons are listed per type, so an earlier pick may not exist under the new one.
                // Clearing it falls back to the new type's first reason, while quantity and amount
                // are kept.
                setType(value);
                setPickedReason(undefined);
              }}
              style={styles.type}
            >
              {label}
            </ChoiceBox>
          ))}
        </View>
      </Block>
      <OrderBox>
        <NavLine {...shortLabel} extra={reason} onClick={pickReason}>
          售后原因
        </NavLine>
        {type === 'return' && (
          <>
            <View style={styles.row}>
              <Text style={styles.label}>退款金额</Text>
              <Text kind="price">{YUAN_SIGN}</Text>
              <ControlledTextInput
                name="退款金额"
                placeholder="请输入退款金额"
                inputMode="decimal"
                value={amount}
                onChange={setAmount}
                onBlur={() => fen !== undefined && setAmount(String(formatPrice(fen)))}
                style={styles.amount}
              />
            </View>
            <NavLine {...shortLabel} arrow={false} extra="仅支持原路退还" style={styles.ruled}>
              退款方式
            </NavLine>
          </>
        )}
      </OrderBox>
      <OrderBox style={styles.description}>
        <Text role="heading" kind="section">
          问题描述
        </Text>
        <ImageInput
          placeholder="请输入描述"
          images={images}
          setImages={setImages}
          setContent={setBuyerNotes}
        />
      </OrderBox>
      <Modal
        popup
        maskClosable
        visible={reasonModal}
        name="请选择退货原因"
        onClose={() => setReasonModal(false)}
      >
        <SelectorPicker
          title="请选择退货原因"
          phoneData={reasons}
          defaultValue={reason}
          cancelPopup={() => setReasonModal(false)}
          returnDataInfo={([picked]) => {
            setPickedReason(picked);
            setReasonModal(false);
          }}
        />
      </Modal>
    </FormScroll>
  );
}

/**
 * Declared outside the style sheet because `row` spreads it, and an object literal can't refer to
 * its own entries while it is being built.
 */
const ruled = { borderTopWidth: 1, borderColor: theme.color_border };

const styles = createStyles({
  goods: { paddingTop: theme.space_md },
  ruled,
  row: {
    ...ruled,
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: theme.space_md,
  },
  fill: { flex: 1 },
  label: { marginRight: theme.space_lg, fontSize: theme.list_item_font_size_content },
  amount: { flex: 1, minWidth: 0, height: 44, marginLeft: 2, fontWeight: '600', color: theme.color_price },
  types: { flexDirection: 'row', flexWrap: 'wrap', gap: theme.space_md },
  type: { minWidth: 88 },
  description: { padding: theme.space_md, marginBottom: theme.space_md },
});
