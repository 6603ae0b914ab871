/*
 * Renders a popup that splits a checkout into groups to be paid for one at a time. The groups come
 * from the hint list in the cart's summary, and each becomes a block with its count, its sum and
 * its own button. Nothing is kept here: a tap hands the group's type to the parent, which also
 * decides when the popup opens and closes. Whether pictures appear is settled once for the whole
 * list, so that the blocks share one form.
 */
import { ScrollView, View } from 'react-native';
import { formatYuan } from '../../app/hub';
import { Button, Image, Modal, Text, createStyles, theme } from '../../kit';
import type { Cart, CheckoutHint } from '../records';
import { orderedLines } from './orders';

interface CartPaySelectModalProps {
  visible: boolean;
  cart: Cart;
  /**
   * Receives the checkoutGroupType of the tapped group, not its title or its place in the list.
   */
  onChoose(kind: string): void;
  onClose(): void;
}

/**
 * Titles for the group types that can have pictures. The keys matter as much as the texts: a
 * single group whose type is missing here turns off the pictures of the whole popup.
 */
const goods: Readonly<Record<string, string>> = {
  entity: '实体商品(实际价格以计算为准)',
  virtual: '虚拟商品(实际价格以结算为准)',
};

/** Asks which group to pay for first, when the selected goods can't share an order. */
export function CartPaySelectModal({ visible, cart, onChoose, onClose }: CartPaySelectModalProps) {
  const { footerCheckoutHintList, summaryTipInfo } = cart.cartSummary;
  const groups = footerCheckoutHintList ?? [];
  // Gift cards all look alike, so only other goods are shown with pictures.
  const hasPictures = groups.every(({ checkoutGroupType }) => checkoutGroupType in goods);
  return (
    <Modal popup visible={visible} title="请分开结算以下商品" closable onClose={onClose}>
      <ScrollView style={styles.list}>
        {groups.map((group) => (
          <Group
            key={group.checkoutGroupType}
            group={group}
            pictures={
              hasPictures
                ? orderedLines(cart, group.checkoutGroupType).lines.map((line) => line.skuImageUrl)
                : undefined
            }
            onChoose={() => onChoose(group.checkoutGroupType)}
          />
        ))}
      </ScrollView>
      {!!summaryTipInfo && <Text style={styles.tip}>温馨提示：{summaryTipInfo}</Text>}
    </Modal>
  );
}

interface GroupProps {
  group: CheckoutHint;
  /**
   * Undefined selects the plain form of the block. An empty array doesn't, since it is truthy.
   */
  pictures?: readonly string[];
  onChoose(): void;
}
function Group({ group, pictures, onChoose }: GroupProps) {
  const { checkoutGroupType, buttonText, effectCheckedItems, summaryRealPrice } = group;
  // With the types `entity` and `virtual`, both blocks take their title from `goods` and their
  // button reads 去结算. If either had another type, both would get no pictures, and fall back to
  // their own buttonText and to 去支付.
  const title = (pictures && goods[checkoutGroupType]) || buttonText;
  const action = pictures ? '去结算' : '去支付';
  return (
    <View style={styles.group}>
      <Text style={styles.title}>{title}</Text>
      {pictures && (
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.pictures}>
          {pictures.map((uri, at) => (
            // oxlint-disable-next-line react/no-array-index-key -- two lines can share a picture
            <Image key={at} source={{ uri }} style={styles.picture} />
          ))}
        </ScrollView>
      )}
      <View style={styles.foot}>
        <Text style={styles.count}>共{effectCheckedItems}件</Text>
        <Text style={styles.sum}>
          合计：<Text style={styles.amount}>{formatYuan(summaryRealPrice)}</Text>
        </Text>
        <Button type="primary" size="small" name={`${action}，${title}`} onClick={onChoose} style={styles.go}>
          {action}
        </Button>
      </View>
    </View>
  );
}

const styles = createStyles({
  list: { maxHeight: 400, paddingHorizontal: 16 },
  group: { paddingVertical: 14, gap: 10, borderTopWidth: 1, borderTopColor: theme.color_border },
  title: { fontSize: theme.font_size_heading, lineHeight: 20, fontWeight: '500' },
  pictures: { gap: 8 },
  picture: { width: 64, height: 64, borderRadius: theme.radius_md },
  foot: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  count: { color: theme.gray },
  sum: { flex: 1 },
  amount: { fontSize: theme.font_size_subtitle, fontWeight: '600', color: theme.color_price },
  go: { height: 32, paddingHorizontal: 18, borderRadius: 16 },
  tip: { padding: 16, paddingTop: 8, fontSize: theme.font_size_caption, color: theme.gray },
});
