/*
 * Lets a shopper rate and describe the order lines named in the route, then sends all the reviews
 * in one dispatch. The screen loads the lines into the shop state through `order/getOrderLines`
 * and mounts the form once they are there. The form stores just the edited fields and merges them
 * with defaults, both for display and for sending, so the two can't drift apart. An `id` in the
 * route turns the form into a follow-up to that review, without stars.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Pending, useDispatch, useEffectState, useNavigation, useRoute, useShop } from '../../app/hub';
import { commentEmptyPicture } from '../../item';
import {
  BasePage,
  BottomButton,
  FormScroll,
  ImageInput,
  Notice,
  Rate,
  Text,
  Toast,
  createStyles,
  theme,
} from '../../kit';
import { Block, SimpleItem } from '../cards/OrderItemMuster';
import { skuAttributesFormat, skuAttributesMap } from '../config/attributes';
import { afterwards } from '../operations/confirm';
import type { OrderLine } from '../records';
import type { LineComment } from './records';

/** The form for reviewing an order's lines, or for a follow-up review. */
export default function CommentScreen() {
  // `orderLineIds` is a single string that serves as the state's lookup key, the effect's id and
  // the form's React key, so its exact spelling matters.
  const { orderLineIds = '', id } = useRoute('Comment').params;
  const lines = useShop(({ order }) => order.orderLines[orderLineIds]);
  return (
    <BasePage title="发表评价">
      <Pending effect="order/getOrderLines" id={orderLineIds}>
        {lines && (
          <CommentForm
            key={orderLineIds}
            lines={lines.filter((line) => id || !line.isCommented)}
            sourceId={id}
          />
        )}
      </Pending>
    </BasePage>
  );
}

/**
 * Because of its key, the form starts with empty state for another set of lines. For a first
 * review, the lines already commented on are filtered out beforehand, so `lines` can be empty.
 */
function CommentForm({ lines, sourceId }: { lines: readonly OrderLine[]; sourceId?: string }) {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  const { loading } = useEffectState(
    'order/postCommentContext',
    lines.map(({ orderLineId }) => orderLineId).join(),
  );
  const [written, setWritten] = useState<Record<number, Partial<LineComment>>>({});
  // The updater merges into the latest state, so changing the pictures and the text in quick
  // succession keeps both, and other lines stay untouched.
  const setCommentField = ({ orderLineId }: OrderLine, fields: Partial<LineComment>) =>
    setWritten((all) => ({ ...all, [orderLineId]: { ...all[orderLineId], ...fields } }));
  // The written fields are spread last to override the defaults. If only `{ quality: 3 }` is
  // stored for a line, the result has 3 stars, an empty comment and no images; an untouched line
  // gets 5 stars.
  const getCommentByOrderLine = ({ orderLineId, skuInfo, shop }: OrderLine): LineComment => ({
    orderLineId,
    itemId: skuInfo?.itemId,
    skuId: skuInfo?.skuId,
    shopId: shop?.shopId,
    skuAttributes: skuAttributesMap(skuInfo?.skuAttr),
    sourceId: sourceId ?? -1,
    quality: 5,
    comment: '',
    images: [],
    ...written[orderLineId],
  });

  const handleSubmit = () => {
    const comments = lines.map(getCommentByOrderLine);
    // Text of only spaces counts as empty. With three lines, 0 filled gives the first message, 2
    // give the second and 3 are sent. With no lines at all, `filled` is 0 too, so nothing is sent.
    const filled = comments.filter(({ comment }) => comment.trim()).length;
    if (!filled) return Toast.info('评价内容不能为空，请重新输入');
    if (filled < comments.length) return Toast.info('您还有商品尚未评价哦');
    return afterwards(dispatch({ type: 'order/postCommentContext', param: comments }), () => {
      Toast.info('评价成功');
      goBack();
    });
  };
  const submit = (
    <BottomButton loading={loading} onClick={handleSubmit}>
      提交
    </BottomButton>
  );
  return (
    <FormScroll fills footer={submit}>
      {!lines.length && <Notice picture={commentEmptyPicture} text="暂无可评价的商品" />}
      {lines.map((line) => {
        const { skuInfo } = line;
        // The text isn't read here, because `ImageInput` isn't given it back; it only reports
        // changes through `setContent`.
        const { quality, images } = getCommentByOrderLine(line);
        return (
          <Block key={line.orderLineId}>
            <SimpleItem
              itemId={skuInfo?.itemId}
              image={skuInfo?.skuImage}
              name={skuInfo?.itemName}
              price={line.originalSalesFee}
              sku={skuAttributesFormat(skuInfo?.skuAttr)}
            />
            {!sourceId && (
              <View style={styles.stars}>
                <Text>商品描述</Text>
                <Rate
                  activedStars={quality}
                  starSize={18}
                  margin={18}
                  selectedStar={(stars) => setCommentField(line, { quality: stars })}
                />
              </View>
            )}
            <ImageInput
              images={images}
              setImages={(next) => setCommentField(line, { images: next })}
              setContent={(comment) => setCommentField(line, { comment })}
            />
          </Block>
        );
      })}
      {lines.length > 0 && <View style={styles.end} />}
    </FormScroll>
  );
}

const styles = createStyles({
  stars: { height: 28, flexDirection: 'row', alignItems: 'center', gap: theme.space_lg },
  end: { height: theme.space_md },
});
