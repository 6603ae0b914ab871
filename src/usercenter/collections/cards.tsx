import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CollectedShop } from '../../accounts/user-data/records';
import { linkTo } from '../../app/hub';
import type { ItemId } from '../../base/item-types';
import { Image, Pressable, Price, Svg, Text, createStyles, priceText, theme, type Link } from '../../kit';

interface CardProps {
  name?: string;
  /** The card's texts in display order, for its accessible name. */
  texts?: (string | false | undefined)[];
  link: Link;
  onDelete(): void;
  children: ReactNode;
}

const Card = ({ name = '', texts, link, onDelete, children }: CardProps) => (
  <View style={styles.card}>
    <Pressable name={(texts ?? [name]).filter(Boolean).join('，')} link={link} style={styles.content}>
      {children}
    </Pressable>
    <Pressable role="button" name={`删除${name}`} onPress={onDelete} style={styles.delete}>
      <Svg type="shanchusmall" size={16} color={theme.color_text_secondary} />
    </Pressable>
  </View>
);

interface CollectionShopProps {
  shop: CollectedShop;
  onDelete(shopId: number): void;
}

export const CollectionShop = ({ shop: { shopId, shopName, shopImage }, onDelete }: CollectionShopProps) => (
  <Card name={shopName} link={linkTo('Shop', { shopId, reloadBack: true })} onDelete={() => onDelete(shopId)}>
    <Image source={{ uri: shopImage }} resizeMode="cover" style={styles.logo} />
    <Text numberOfLines={1} style={styles.fill}>
      {shopName}
    </Text>
  </Card>
);

interface CollectionItemProps {
  item: {
    id: ItemId;
    name?: string;
    mainImage?: string;
    lowPrice?: number | null;
    stockQuantity?: number | null;
  };
  onDelete(id: ItemId): void;
}

export function CollectionItem({
  item: { id, name, mainImage, lowPrice, stockQuantity },
  onDelete,
}: CollectionItemProps) {
  const soldOut = stockQuantity === 0 && '已售罄';
  return (
    <Card
      name={name}
      texts={[soldOut, name, priceText(lowPrice)]}
      link={linkTo('Item', { itemId: id, reloadBack: true })}
      onDelete={() => onDelete(id)}
    >
      <View>
        <Image source={{ uri: mainImage }} style={styles.picture} />
        {soldOut && (
          <View style={[StyleSheet.absoluteFill, styles.soldOut]}>
            <Text style={styles.soldOutText}>{soldOut}</Text>
          </View>
        )}
      </View>
      <View style={styles.fill}>
        <Text numberOfLines={2}>{name}</Text>
        <Price amount={lowPrice} />
      </View>
    </Card>
  );
}

const styles = createStyles({
  card: { flexDirection: 'row', alignItems: 'center', backgroundColor: theme.white },
  content: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space_md,
    padding: theme.space_md,
  },
  fill: { flex: 1, gap: theme.space_sm },
  logo: { width: 64, height: 64, borderRadius: theme.radius_sm },
  picture: { width: 88, height: 88 },
  soldOut: { alignItems: 'center', justifyContent: 'center', backgroundColor: theme.fill_toast },
  soldOutText: { color: theme.white },
  delete: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
