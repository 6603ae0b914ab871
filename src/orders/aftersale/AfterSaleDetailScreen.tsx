import { useEffect } from 'react';
import { View } from 'react-native';
import {
  Part,
  Pending,
  formatYuan,
  linkTo,
  useDispatch,
  useEffectState,
  useModule,
  useReload,
  useRoute,
  useShop,
} from '../../app/hub';
import {
  BasePage,
  Button,
  NoPage,
  PageScroll,
  StepBar,
  Text,
  createStyles,
  theme,
  useDialogs,
} from '../../kit';
import { Facts, OrderDetailSingle } from '../cards/Facts';
import { Block } from '../cards/OrderItemMuster';
import { tidyReverseOperates } from '../config/operates';
import { SALE_SERVICE_TYPE } from '../config/status';
import { timeText } from '../detail/sums';
import { OperateBar } from '../operations/OperateButtons';
import { ExpressCompany, Timeline } from '../parcels/Track';
import type { Consignment } from '../records';
import { progressOf } from './progress';
import type { ReverseOrder } from './records';
import { ReturnAddress } from './ReturnAddress';
import { handleReverseOperate, isGoodsBack } from './reverse-actions';

const CODE = { withdrawn: 101, awaitingGoods: 120, refunded: 191, replaced: 200 };

export default function AfterSaleDetailScreen() {
  const dispatch = useDispatch();
  const dialogs = useDialogs();
  const reload = useReload();
  const { params } = useRoute('AfterSaleDetail');
  const reverseOrderId = params.reverseOrderId ?? params.id ?? '';
  const detail = useShop(({ order }) => order.afterSaleDetail[reverseOrderId]);
  const isWithdrawing = useEffectState('order/reverseOrderCancel', reverseOrderId).loading;
  // Preloads the pictures' component while the request loads.
  useModule('CommentPictures');
  if (!reverseOrderId) return <NoPage />;
  const request = detail?.reverseOrder;
  const parcel = request && parcelOf(request);
  return (
    <BasePage title="售后单详情" handleRefresh={reload}>
      <Pending effect="order/reverseOrderDetail" id={reverseOrderId} kept>
        {request && (
          <>
            <PageScroll onRefresh={reload} contentStyle={styles.content}>
              <Progress {...request} />
              {request.warehouseInfo && isAddressShown(request) && (
                <ReturnAddress {...request.warehouseInfo} />
              )}
              {parcel && (
                <Block>
                  <ExpressCompany {...parcel} />
                </Block>
              )}
              <RequestFacts {...request} />
              {request.reverseType && (
                <Block>
                  <OrderDetailSingle
                    label="问题描述"
                    value={request.buyerNotes || request.shopNotes}
                    look="text"
                  />
                  <Part name="CommentPictures" images={detail.imageInfo?.applyImageList} size={96} />
                </Block>
              )}
              <Block title="订单跟踪">
                <Log request={request} />
              </Block>
            </PageScroll>
            <OperateBar
              operations={tidyReverseOperates(detail.operations)}
              isBusy={isWithdrawing}
              onPress={(operate) => handleReverseOperate(operate, detail, dispatch, { now: reload }, dialogs)}
            />
          </>
        )}
      </Pending>
    </BasePage>
  );
}

const isAddressShown = ({ reverseType, status }: ReverseOrder) =>
  isGoodsBack(reverseType?.value) && (status?.code ?? 0) >= CODE.awaitingGoods;

const parcelOf = ({ warehouseLogisticInfo: sent }: ReverseOrder): Consignment | undefined =>
  sent?.trackingNumber
    ? { corpCode: sent.expressCorpNo, corpName: sent.expressCorpName, trackingNum: sent.trackingNumber }
    : undefined;

function Progress({ reverseType, status }: ReverseOrder) {
  if (status?.code === CODE.withdrawn)
    return (
      <View style={[styles.band, styles.banner]}>
        <Text style={styles.bannerTitle}>售后取消</Text>
        <Text style={styles.bannerText}>您的售后已取消</Text>
      </View>
    );
  const progress = progressOf(reverseType?.value, status?.code ?? 0);
  return (
    progress && (
      <View style={styles.band}>
        <StepBar
          steps={progress.titles.map((title) => ({ title }))}
          current={progress.current}
          activeTextColor={theme.brand_primary}
          nopassColor={theme.primary_background}
        />
      </View>
    )
  );
}

function RequestFacts(request: ReverseOrder) {
  const row = SALE_SERVICE_TYPE.find(({ type }) => type === request.reverseType?.code);
  if (!row) return null;
  const isRefunded = request.status?.code === CODE.refunded;
  const hasAmount = row.value === 'return' || (isRefunded && row.value === 'only_refund');
  const amount = isRefunded ? request.actualRefundAmount : request.refundAmount;
  return (
    <Block title="售后信息">
      <OrderDetailSingle label="类型：" value={row.label} />
      {hasAmount && <OrderDetailSingle label="申请退款金额：" value={formatYuan(amount)} look="price" />}
      {isRefunded && request.refundCardDiscountAmount ? (
        <OrderDetailSingle
          label="礼品卡退回："
          value={formatYuan(request.refundCardDiscountAmount)}
          look="price"
        />
      ) : null}
      <Facts
        facts={[
          ['售后单号：', String(request.reverseOrderId)],
          ['申请时间：', timeText(request.createdAt)],
          ['申请原因：', request.reasonText],
        ]}
      />
    </Block>
  );
}

/** The request's log, newest entry first. Refetched whenever the request record changes. */
function Log({ request }: { request: ReverseOrder }) {
  const dispatch = useDispatch();
  const { reverseOrderId } = request;
  const logs = useShop(({ order }) => order.afterSaleLogs[reverseOrderId]);
  useEffect(
    () =>
      void dispatch({ type: 'order/reverseOrderLogs', param: { reverseOrderId: request.reverseOrderId } }),
    [dispatch, request],
  );
  const retry = () => dispatch({ type: 'order/reverseOrderLogs', param: { reverseOrderId } });
  if (!logs) return <Pending effect="order/reverseOrderLogs" id={reverseOrderId} retry={retry} inline />;

  const express = isGoodsBack(request.reverseType?.value) && parcelOf(request);
  const entries = logs
    .filter(({ needDisplayCurrentStatus }) => needDisplayCurrentStatus)
    .map(({ currentStatus, currentStatusDisplay, datetimeHappened }) => {
      const time = timeText(datetimeHappened);
      if (currentStatus?.code !== CODE.replaced || !express) return { title: currentStatusDisplay, time };
      const extra = (
        <Button type="ghost" size="small" link={linkTo('Logistics', { express })} style={styles.follow}>
          查看换货
        </Button>
      );
      return { title: currentStatus.desc, time, extra };
    })
    .reverse();
  return <Timeline entries={entries.length ? entries : [{ title: '暂无状态' }]} />;
}

const styles = createStyles({
  content: { paddingBottom: theme.space_md },
  band: { paddingTop: theme.space_xl, paddingBottom: theme.space_lg, backgroundColor: theme.brand_primary },
  banner: { paddingHorizontal: theme.space_xl, paddingBottom: theme.space_xl },
  bannerTitle: { fontSize: theme.font_size_headline, fontWeight: '600', color: theme.white },
  bannerText: { fontSize: theme.font_size_caption, color: theme.white },
  follow: { alignSelf: 'flex-start', marginTop: theme.space_xs },
});
