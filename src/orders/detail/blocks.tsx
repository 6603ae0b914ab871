import type { ReactNode } from 'react';
import { View } from 'react-native';
import { linkTo } from '../../app/hub';
import { Pressable, Svg, Text, createStyles, theme } from '../../kit';
import { OrderDetailSingle } from '../cards/Facts';
import { OrderBox } from '../cards/OrderItemMuster';
import type { DeliveryInfo, Order } from '../records';

/** Props shared by the regular and presale pages. The children are the order's lines. */
export interface DetailBlocksProps {
  order: Order;
  notice: ReactNode;
  children: ReactNode;
}

export function OrderDetailAddress({ delivery }: { delivery?: DeliveryInfo | null }) {
  if (!delivery || Object.values(delivery).every((value) => value === null)) return null;
  const { receiverName, receiverMobile, receiverTelephone, postCode } = delivery;
  const { provinceName, cityName, districtName, streetName, detailAddress } = delivery;
  return (
    <OrderBox style={styles.address}>
      <Svg type="dingdanyedizhi" size={18} color={theme.brand_primary} />
      <View style={styles.fill}>
        <Text kind="heading">{[receiverName?.trim(), receiverMobile, receiverTelephone].join('  ')}</Text>
        <Text style={styles.quiet}>
          {[provinceName, cityName, districtName, streetName, detailAddress?.trim()].join('')}
        </Text>
        {postCode ? <Text kind="note">邮编:{postCode}</Text> : null}
      </View>
    </OrderBox>
  );
}

export const BuyerNote = ({ buyerNotes }: Order) => (
  <OrderBox style={styles.buyerNote}>
    <OrderDetailSingle label="买家留言" value={buyerNotes} look="text" />
  </OrderBox>
);

/** The shop's latest note, linked to all its notes. */
export function ShopNoteRow({ orderId, shopNoteList }: Order) {
  const [note] = shopNoteList ?? [];
  if (!note) return null;
  return (
    <OrderBox>
      <Pressable
        name={`商家反馈，${note.read ? '' : '未读，'}${note.message}`}
        link={linkTo('ShopNote', { orderId, reloadBack: true })}
        feedback="shade"
        style={styles.note}
      >
        <Text style={styles.noteLabel}>商家反馈</Text>
        {!note.read && <View style={styles.dot} />}
        <Text numberOfLines={1} style={[styles.fill, note.read && styles.quiet]}>
          {note.message}
        </Text>
        <Svg type="arrowright" size={16} color={theme.gray} />
      </Pressable>
    </OrderBox>
  );
}

export const Tip = ({ children }: { children: string }) => (
  <OrderBox style={styles.tip}>
    <Text style={styles.tipText}>{children}</Text>
  </OrderBox>
);

const styles = createStyles({
  address: { flexDirection: 'row', alignItems: 'center', gap: theme.space_md, padding: theme.space_md },
  fill: { flex: 1 },
  buyerNote: { paddingHorizontal: theme.space_md, paddingVertical: 9 },
  quiet: { color: theme.color_text_secondary },
  note: { height: 48, flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: theme.space_md },
  noteLabel: { marginRight: 6, fontWeight: '600' },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: theme.brand_primary },
  tip: {
    paddingHorizontal: theme.space_md,
    paddingVertical: theme.space_sm,
    backgroundColor: theme.fill_tip,
  },
  tipText: { fontSize: theme.font_size_caption, color: theme.color_text_tip },
});
