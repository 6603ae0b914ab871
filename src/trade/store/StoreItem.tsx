/*
 * Turns a store, possibly an empty object, into its name and address lines, and into one label for
 * screen readers. The texts and the label come from the same helpers, so what is read aloud
 * matches what is drawn. The card adds a link to the picker that asks for a reload on return.
 */
import { View } from 'react-native';
import { linkTo } from '../../app/hub';
import { Pressable, Svg, Text, createStyles, theme } from '../../kit';
import { Card } from '../Card';
import type { StoreInfo } from './records';

interface StoreProps {
  store: Partial<StoreInfo>;
}

export const NO_STORE_TEXT = '请选择店铺';
const nameOf = ({ name }: Partial<StoreInfo>) => name || NO_STORE_TEXT;
/**
 * A named store without an address gets the placeholder. Without a name either, the result is
 * falsy, so the label is just the prompt to select a store.
 */
const addressOf = ({ name, address }: Partial<StoreInfo>) => address || (name && '暂无地址');
export const storeLabel = (store: Partial<StoreInfo>) =>
  [nameOf(store), addressOf(store)].filter(Boolean).join('，');

export const StoreItem = ({ store }: StoreProps) => (
  <View style={styles.words}>
    <Text style={styles.name}>{nameOf(store)}</Text>
    <Text numberOfLines={1} style={styles.address}>
      {addressOf(store)}
    </Text>
  </View>
);

/** The selected store, linked to the store picker. */
export const StoreCard = ({ store }: StoreProps) => (
  <Card>
    <Pressable
      name={storeLabel(store)}
      link={linkTo('StoreSelect', { reloadBack: true })}
      feedback="shade"
      style={styles.card}
    >
      <Svg type="dingdanyedizhi" size={20} color={theme.color_primary} />
      <StoreItem store={store} />
      <Svg type="arrowright" size={16} color={theme.gray} />
    </Pressable>
  </Card>
);

const styles = createStyles({
  words: { flex: 1, gap: 2 },
  name: { fontSize: theme.font_size_subtitle, lineHeight: 22, fontWeight: '500' },
  address: { fontSize: theme.font_size_caption, lineHeight: 18, color: theme.color_text_caption },
  card: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: theme.space_md },
});
