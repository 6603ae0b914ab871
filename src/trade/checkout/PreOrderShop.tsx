import { memo } from 'react';
import { View } from 'react-native';
import { formatYuan, getItemTagType, isEBook, isKnowledgePayment } from '../../app/hub';
import { rowsOf } from '../../base/arrays';
import { ControlledTextInput, Image, MarkerText, Price, Svg, Text, createStyles, theme } from '../../kit';
import { Card } from '../Card';
import PresentCard from '../cart/PresentCard';
import { PromotionLine } from '../promotion/PromotionLine';
import { groupedLines, isGift } from './order';
import type { ActivityOrder, PreOrderLine, PreOrderShopEntry, SkuAttribute } from './records';

const MAX_NOTE_LENGTH = 45;

interface PreOrderShopProps extends Omit<PreOrderShopEntry, 'extraParam'> {
  /** Undefined if the shop accepts no note. */
  note?: string;
  onNote(note: string): void;
}

export function PreOrderShop({ shop, activityOrderList, note, onNote }: PreOrderShopProps) {
  return (
    <Card style={styles.shop}>
      <View style={styles.head}>
        {shop.imageUrl ? (
          <Image source={{ uri: shop.imageUrl }} style={styles.logo} />
        ) : (
          <Svg type="dingdanyedianpu" size={20} color={theme.color_text_base} />
        )}
        <Text role="heading" numberOfLines={1} style={styles.name}>
          {shop.name}
        </Text>
      </View>
      {activityOrderList?.map((group, at) => (
        <PreOrderActivityOrder key={group.activityMatchedLine?.activity?.id ?? at} group={group} />
      ))}
      {note !== undefined && (
        <View style={styles.note}>
          <Text style={styles.label}>买家留言</Text>
          {/* Not a placeholder: at the field's minimum font size, the hint wouldn't fit a narrow phone. */}
          {!note && (
            <View style={styles.overField}>
              <Text style={styles.hint}>限45字，选填，请详细说明您的需求</Text>
            </View>
          )}
          <ControlledTextInput
            name={`买家留言，${shop.name}`}
            maxLength={MAX_NOTE_LENGTH}
            value={note}
            onChange={onNote}
            style={styles.noteField}
          />
        </View>
      )}
    </Card>
  );
}

/** Lines that share a promotion, with its gifts. */
const PreOrderActivityOrder = memo(function PreOrderActivityOrder({ group }: { group: ActivityOrder }) {
  const { activity, display } = group.activityMatchedLine ?? {};
  const lines = [...groupedLines(group), ...(group.orderLineList ?? [])];
  return (
    <View style={styles.group}>
      {group.activityExist && activity && (
        <PromotionLine
          type="primary"
          routeName="PreOrder"
          activityId={activity.id}
          activityCode=""
          activityLabel={activity.label}
          satisfied={activity.satisfied}
          display={display}
          validGiftNum={display?.details?.validGiftQuantity}
        />
      )}
      {lines.map((line, at) =>
        isGift(line) ? (
          <PresentCard
            // oxlint-disable-next-line react/no-array-index-key -- a gift may be given twice
            key={`gift ${at}`}
            itemId={line.itemId}
            title={line.skuName}
            skuImageUrl={line.mainImage}
            quantity={line.quantity}
            price={{ summaryDiscountPrice: line.preferSalePrice }}
            skuAttributes={Object.fromEntries(
              attributesOf(line).map(({ attrKey, attrVal }) => [attrKey, attrVal]),
            )}
            isEBook={isEBook(line.extra)}
            containerStyle={styles.gift}
          />
        ) : (
          <PreOrderItem key={line.skuId} line={line} />
        ),
      )}
    </View>
  );
});

function attributesOf({ attrs }: PreOrderLine): SkuAttribute[] {
  try {
    return rowsOf(typeof attrs === 'string' ? (JSON.parse(attrs) as SkuAttribute[]) : attrs);
  } catch {
    return [];
  }
}

function PreOrderItem({ line }: { line: PreOrderLine }) {
  const choice = attributesOf(line)
    .map(({ attrVal }) => attrVal)
    .join('/');
  const marker = getItemTagType(line.extra);
  return (
    <View style={styles.item}>
      <Image source={{ uri: line.mainImage }} style={styles.picture} />
      <View style={styles.words}>
        <Text numberOfLines={1}>{line.skuName}</Text>
        {!!choice && (
          <Text numberOfLines={1} style={styles.quiet}>
            {choice}
          </Text>
        )}
        <View style={styles.foot}>
          <Price amount={line.preferSalePrice} free={formatYuan(0)} />
          {isEBook(line.extra) || isKnowledgePayment(line.extra) ? (
            marker && <MarkerText type={marker} />
          ) : (
            <Text style={styles.quantity}>x{line.quantity}</Text>
          )}
        </View>
      </View>
    </View>
  );
}

const styles = createStyles({
  shop: { paddingHorizontal: theme.space_md },
  head: { flexDirection: 'row', alignItems: 'center', gap: theme.space_sm, height: 44 },
  logo: { width: 20, height: 20, borderRadius: theme.radius_sm },
  name: { flex: 1, fontWeight: '600' },
  group: { gap: theme.space_md, paddingBottom: theme.space_md },
  gift: { borderRadius: theme.radius_md },
  item: { flexDirection: 'row', gap: 10 },
  picture: { width: 88, height: 88, borderRadius: theme.radius_md, backgroundColor: theme.fill_picture },
  words: { flex: 1, gap: theme.space_xs },
  quiet: { fontSize: theme.font_size_caption, color: theme.color_text_caption },
  foot: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginTop: 'auto' },
  quantity: { color: theme.color_text_caption },
  note: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    borderTopWidth: 1,
    borderTopColor: theme.color_border,
  },
  label: { fontSize: theme.list_item_font_size_content },
  overField: { position: 'absolute', right: 0, pointerEvents: 'none' },
  hint: { fontSize: theme.font_size_subhead, color: theme.color_text_placeholder },
  noteField: { flex: 1, minWidth: 0, height: theme.list_item_height, textAlign: 'right' },
});
