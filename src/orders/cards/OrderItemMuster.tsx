/*
 * Holds the building blocks that order cards share: the white box, the titled block, the shop
 * header, the band with number and time, and the goods row. `GoodsRow` sets the layout of picture
 * and texts and decides from the link whether the row can be pressed. `AfterSKU` and `SimpleItem`
 * are built on it; they put together the accessible name and the texts, and leave the pressing to
 * it.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { formatDate, formatPrice, linkTo } from '../../app/hub';
import { Image, Pressable, Svg, Text, createStyles, theme } from '../../kit';
import type { Link } from '../../kit';
import { isOffLine } from '../config/status';

/** A white card on the page's background. */
export const OrderBox = ({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.box, style]}>{children}</View>
);

/** A padded card with a heading. */
export const Block = ({ title, children }: { title?: string; children: ReactNode }) => (
  <OrderBox style={styles.block}>
    {title ? (
      <Text role="heading" kind="section" style={styles.heading}>
        {title}
      </Text>
    ) : null}
    {children}
  </OrderBox>
);

/** A card's header; the children are right-aligned. */
export const OrderShop = ({
  shopName,
  bizCode,
  children,
}: {
  /**
   * The name takes up the free width and is cut to one line, which pushes the children to the
   * right edge.
   */
  shopName?: string;
  /**
   * Chooses the icon: pick-up orders get the scan icon, any other code or none gets the shop icon.
   */
  bizCode?: string;
  children?: ReactNode;
}) => (
  <View style={styles.shop}>
    {isOffLine(bizCode) ? (
      <Svg type="saomagoudingdan" size={16} color={theme.brand_primary} />
    ) : (
      <Svg type="dingdanyedianpu" size={16} color={theme.gray} />
    )}
    <Text numberOfLines={1} style={styles.shopName}>
      {shopName}
    </Text>
    {children}
  </View>
);

/**
 * A missing number is shown as 0. A missing or zero time gives an empty text, so 0 isn't formatted
 * as a date.
 */
export const OrderIdTime = ({ orderId = 0, orderTime }: { orderId?: number; orderTime?: number }) => (
  <View style={styles.band}>
    <Text kind="tiny">订单编号：{orderId}</Text>
    <Text kind="tiny">{orderTime ? formatDate(orderTime) : ''}</Text>
  </View>
);

interface GoodsRowProps {
  /**
   * Without a picture the source is empty, but the box keeps its 96 by 96 points and the texts
   * stay in place.
   */
  image?: string | null;
  /** The row's accessible name. */
  name: string;
  /**
   * Handed on to `Pressable` with the name, so it has no effect on a row without a link.
   */
  namedByContent?: boolean;
  link?: Link;
  /**
   * Reaches `Pressable` through `control`; it is dropped with the rest of `control` when there is
   * no link.
   */
  onPress?(): void;
  style?: StyleProp<ViewStyle>;
  /** The column beside the picture. */
  children: ReactNode;
}

/** A line's picture and texts. Not pressable without a link. */
export function GoodsRow({ image, link, style, children, ...control }: GoodsRowProps) {
  // Built once, so that the pressable and the plain row look the same.
  const content = (
    <>
      <Image source={{ uri: image ?? '' }} style={styles.picture} />
      <View style={styles.words}>{children}</View>
    </>
  );
  // `style` comes last in both branches, so a caller's style overrides the row's own padding, as
  // `framed` does.
  if (!link) return <View style={[styles.goods, style]}>{content}</View>;
  return (
    <Pressable {...control} link={link} tight style={[styles.goods, style]}>
      {content}
    </Pressable>
  );
}

interface AfterSKUProps extends Pick<GoodsRowProps, 'link' | 'onPress'> {
  skuImage?: string;
  itemName?: string;
  /**
   * Already formatted text; when empty it is left out of the accessible name.
   */
  skuFormat: string;
  quantity?: number;
  /** The line's button. It overlays the row, since a link can't contain a control. */
  children?: ReactNode;
}

/**
 * `tap` holds the link and `onPress`. The children are rendered after the row and outside it, so
 * they lie on top and take their own presses. Both slots are 36 points high and the corner's
 * offset equals the row's bottom margin, which puts the button level with the quantity. An item
 * named A with no SKU text and no quantity is announced as "A，x0".
 */
export const AfterSKU = ({
  skuImage,
  itemName = '',
  skuFormat,
  quantity,
  children,
  ...tap
}: AfterSKUProps) => (
  <View>
    <GoodsRow
      {...tap}
      image={skuImage}
      name={[itemName, skuFormat, `x${quantity ?? 0}`].filter(Boolean).join('，')}
    >
      <View>
        <Text numberOfLines={1}>{itemName}</Text>
        <Text kind="note" numberOfLines={1}>
          {skuFormat}
        </Text>
      </View>
      <View style={styles.slot}>
        <Text kind="note">x{quantity ?? 0}</Text>
      </View>
    </GoodsRow>
    {children ? <View style={[styles.slot, styles.corner]}>{children}</View> : null}
  </View>
);

interface SimpleItemProps {
  /**
   * Missing or 0 means no link, and the row then becomes a plain view.
   */
  itemId?: number;
  image?: string | null;
  name?: string;
  price?: number;
  /**
   * Shown beside the price; it gives way and is cut to one line when space is short.
   */
  sku: string;
}

/** The item that a review is about. */
export const SimpleItem = ({ itemId, image, name = '', price, sku }: SimpleItemProps) => (
  <GoodsRow
    image={image}
    name={[name, sku, `￥${formatPrice(price)}`].filter(Boolean).join('，')}
    link={itemId ? linkTo('Item', { itemId }) : undefined}
    style={styles.framed}
  >
    <Text numberOfLines={2}>{name}</Text>
    <View style={styles.ends}>
      <Text kind="note" numberOfLines={1} style={styles.fill}>
        {sku}
      </Text>
      <Text>￥{formatPrice(price)}</Text>
    </View>
  </GoodsRow>
);

/**
 * `overflow: 'hidden'` on `box` clips the content to the rounded corners. `goods` carries its own
 * bottom margin, so stacked rows need no spacer of their own.
 */
const styles = createStyles({
  box: {
    marginTop: theme.space_md,
    marginHorizontal: theme.space_md,
    borderRadius: theme.radius_md,
    backgroundColor: theme.white,
    overflow: 'hidden',
  },
  block: { padding: theme.space_md },
  heading: { marginBottom: theme.space_sm },
  shop: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: theme.space_md },
  shopName: { flex: 1, fontWeight: '600' },
  band: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginHorizontal: theme.space_md,
    marginBottom: theme.space_md,
    paddingHorizontal: theme.space_sm,
    paddingVertical: 6,
    borderRadius: theme.radius_sm,
    backgroundColor: theme.fill_picture,
  },
  goods: {
    flexDirection: 'row',
    gap: theme.space_md,
    paddingHorizontal: theme.space_md,
    marginBottom: theme.space_md,
  },
  framed: {
    paddingHorizontal: theme.space_sm,
    paddingVertical: theme.space_sm,
    borderWidth: 1,
    borderColor: theme.color_border,
    borderRadius: theme.radius_sm,
  },
  picture: { width: 96, height: 96, borderRadius: theme.radius_sm },
  words: { flex: 1, justifyContent: 'space-between', gap: theme.space_xs },
  ends: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: theme.space_sm },
  slot: { height: 36, justifyContent: 'center' },
  corner: { position: 'absolute', right: theme.space_md, bottom: theme.space_md },
  fill: { flex: 1 },
});
