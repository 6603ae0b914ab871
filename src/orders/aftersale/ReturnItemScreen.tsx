/*
 * Collects a courier and a tracking number for one after-sale request and posts them. The
 * request's detail comes from the shared store and supplies the warehouse address, while the two
 * inputs live in local state until they are submitted. The courier is chosen in a popup that
 * filters the stored courier list by the typed word. Submitting checks the inputs in order and
 * hands goBack to the post as its follow-up.
 */
import { useEffect, useState } from 'react';
import {
  Part,
  Pending,
  useDispatch,
  useEffectState,
  useNavigation,
  useReload,
  useRoute,
  useShop,
} from '../../app/hub';
import {
  BasePage,
  BottomButton,
  ControlledTextInput,
  FormScroll,
  ListView,
  NavLine,
  Text,
  Toast,
  createStyles,
  theme,
} from '../../kit';
import { OrderBox } from '../cards/OrderItemMuster';
import { afterwards } from '../operations/confirm';
import type { Courier } from '../records';
import { ReturnAddress } from './ReturnAddress';
import { isGoodsBack } from './reverse-actions';

/** The form in which the buyer enters the return's courier and tracking number. */
export default function ReturnItemScreen() {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  const { reverseOrderId, type } = useRoute('ReturnItem').params;
  const detail = useShop(({ order }) => order.afterSaleDetail[reverseOrderId]);
  const { loading } = useEffectState('order/postReturnDeliver', reverseOrderId);
  const [showExpressPop, setShowExpressPop] = useState(false);
  const [express, setExpress] = useState<Courier>();
  const [trackingNumber, setTrackingNumber] = useState('');
  // Leaves at once when the route's type involves no goods to send back. Effects run after the
  // first render, so handleSubmit repeats the test instead of relying on this one.
  useEffect(() => {
    if (!isGoodsBack(type)) goBack();
  }, [type, goBack]);

  const handleSubmit = () => {
    if (!express) return Toast.info('请选择物流公司');
    if (!trackingNumber.trim()) return Toast.info('请输入物流单号');
    if (!isGoodsBack(type)) return Toast.info('必须是换货或者退货才能发物流');
    // A courier record and the delivery request name the same two values differently, so they are
    // renamed here to fit ReturnDelivery.
    const { companyCode: expressCorpNo, companyName: expressCorpName } = express;
    const param = { type, reverseOrderId, expressCorpNo, expressCorpName, trackingNumber };
    return afterwards(dispatch({ type: 'order/postReturnDeliver', param }), goBack);
  };
  const reload = useReload();
  // The address is optional: without it the form still appears, only without the address block.
  const warehouse = detail?.reverseOrder?.warehouseInfo;
  const submit = (
    <BottomButton loading={loading} onClick={handleSubmit}>
      提交
    </BottomButton>
  );
  return (
    <BasePage title="退货物流单号" handleRefresh={reload}>
      <Pending effect="order/reverseOrderDetail" id={reverseOrderId}>
        {detail && (
          <FormScroll fills footer={submit}>
            {warehouse && <ReturnAddress {...warehouse} />}
            <OrderBox>
              <NavLine
                name={`物流公司，${express?.companyName ?? '请选择物流公司'}`}
                onClick={() => setShowExpressPop(true)}
              >
                <Text style={[styles.courier, !express && styles.hint]}>
                  {express?.companyName ?? '请选择物流公司'}
                </Text>
              </NavLine>
              <ControlledTextInput
                name="退货物流单号"
                placeholder="退货物流单号"
                autoCapitalize="characters"
                autoCorrect={false}
                value={trackingNumber}
                onChange={setTrackingNumber}
                style={styles.number}
              />
            </OrderBox>
          </FormScroll>
        )}
      </Pending>
      <CourierPicker
        visible={showExpressPop}
        onSelect={setExpress}
        onClose={() => setShowExpressPop(false)}
      />
    </BasePage>
  );
}

interface CourierPickerProps {
  visible: boolean;
  onSelect(courier: Courier): void;
  onClose(): void;
}

/**
 * Stays mounted while hidden, because the screen always renders it and only switches `visible`.
 * Its state therefore outlives each closing.
 */
function CourierPicker({ visible, onSelect, onClose }: CourierPickerProps) {
  const couriers = useShop(({ order }) => order.expressList);
  const [word, setWord] = useState('');
  // Every way of closing goes through here, so that the filter word is cleared and the next
  // opening starts with the full list.
  const close = () => {
    setWord('');
    onClose();
  };
  const renderRow = (courier: Courier) => (
    <NavLine
      arrow={false}
      onClick={() => {
        onSelect(courier);
        close();
      }}
    >
      {courier.companyName}
    </NavLine>
  );
  // Matches the name or the code, ignoring case: `word` was lowercased when it was stored, so
  // typing "AB" finds the code "xAb1". An empty word keeps each courier that has a name or a code.
  const matches = ({ companyName, companyCode }: Courier) =>
    [companyName, companyCode].some((text) => text?.toLowerCase().includes(word));
  // The list is filtered through getSearchTips, which leaves the submit handler with nothing to
  // do.
  return (
    <Part
      name="SearchPopIndex"
      visible={visible}
      placeholder="顺丰"
      getSearchTips={(text) => setWord(text.toLowerCase())}
      onSearchInputSubmit={() => {}}
      onClose={close}
    >
      <Pending effect="order/getExpressList">
        {couriers && (
          <ListView
            label="物流公司"
            rows={couriers.filter(matches)}
            keyOf={(row) => row.companyCode}
            renderRow={renderRow}
          />
        )}
      </Pending>
    </Part>
  );
}

const styles = createStyles({
  courier: { fontSize: theme.font_size_subtitle },
  hint: { color: theme.color_text_placeholder },
  number: { height: 48, paddingHorizontal: theme.space_md },
});
