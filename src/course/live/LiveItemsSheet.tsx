import { View } from 'react-native';
import {
  Image,
  ListView,
  Modal,
  Pressable,
  Price,
  Svg,
  Text,
  createStyles,
  priceText,
  rem,
  theme,
} from '../../kit';
import type { LiveItem } from './records';

const ROW_HEIGHT = 103;
const MAX_HEIGHT = 380;

interface LiveItemsSheetProps {
  visible: boolean;
  items: readonly LiveItem[];
  onClose(): void;
  onOpen(item: LiveItem): void;
}

/** The goods of a room. The host refers to them by number, counted from the last row. */
export function LiveItemsSheet({ visible, items, onClose, onOpen }: LiveItemsSheetProps) {
  const renderRow = (item: LiveItem, index: number) => {
    const price = item.discountPrice || item.lowPrice;
    return (
      <Pressable
        role="button"
        name={`${item.name}，${priceText(price)}`}
        feedback="shade"
        tight
        onPress={() => onOpen(item)}
        style={styles.row}
      >
        <View>
          <Image source={{ uri: item.mainImage }} style={styles.picture} />
          <Text style={styles.number}>{items.length - index}</Text>
        </View>
        <View style={styles.words}>
          <Text kind="heading" numberOfLines={2} style={styles.name}>
            {item.name}
          </Text>
          <Text kind="note" numberOfLines={1} style={styles.advertise}>
            {item.advertise}
          </Text>
          <View style={styles.prices}>
            <Price amount={price} />
            <Text kind="tiny" style={styles.before}>
              {item.discountPrice ? priceText(item.lowPrice) : ''}
            </Text>
            <Svg type="jiarugouwuche" size={22} color={theme.red} />
          </View>
        </View>
      </Pressable>
    );
  };
  const height = rem(Math.min(Math.max(items.length, 1) * ROW_HEIGHT, MAX_HEIGHT));
  return (
    <Modal
      popup
      closable
      maskClosable
      title={`推荐商品（${items.length}）`}
      visible={visible}
      onClose={onClose}
      bodyStyle={{ height }}
    >
      <ListView rows={items} renderRow={renderRow} label="推荐商品" />
    </Modal>
  );
}

const styles = createStyles({
  row: { height: ROW_HEIGHT, flexDirection: 'row', gap: 12, paddingVertical: 8, paddingHorizontal: 12 },
  picture: { width: 87, height: 87, borderRadius: theme.radius_sm },
  number: {
    position: 'absolute',
    minWidth: 22,
    borderTopLeftRadius: theme.radius_sm,
    borderBottomRightRadius: theme.radius_sm,
    backgroundColor: theme.fill_toast,
    color: theme.white,
    fontSize: theme.font_size_caption_sm,
    textAlign: 'center',
  },
  words: { flex: 1 },
  name: { lineHeight: 20 },
  advertise: { flexGrow: 1 },
  prices: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  before: { flex: 1, textDecorationLine: 'line-through' },
});
