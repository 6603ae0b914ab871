/*
 * Lists the bundled samples as cards above a fixed bar. It needs no request for its data and keeps
 * no state: the cards and the bar's button all call `onShowPrivacy`, and the owner then swaps this
 * screen for the dialog.
 */
import { ScrollView, View } from 'react-native';
import { Pressable, Text, createStyles, safeBottom, statusBar, theme } from '../../../kit';
import { Part } from '../../parts';
import samples from './samples.json';

/**
 * What the user can see without consent: a few books bundled with the app. Every tap asks for consent again.
 */
export function PrivacyBrowseScreen({ onShowPrivacy }: { onShowPrivacy: () => void }) {
  // Each sample is adapted to the card: `itemName` becomes `name`, `lowPrice` becomes `price`, and
  // the discount price and picture pass through unchanged. `itemId` serves only as the key and
  // does not reach the card.
  return (
    <View style={styles.page}>
      <ScrollView style={styles.scroll} contentContainerStyle={styles.shelf}>
        {samples.map(({ itemId, itemName, lowPrice, ...item }) => (
          <Part
            key={itemId}
            name="GoodsItemCard"
            itemType="Simple"
            itemInfo={{ ...item, name: itemName, price: lowPrice }}
            onPress={onShowPrivacy}
          />
        ))}
      </ScrollView>
      <View style={styles.bar}>
        <Pressable role="button" name="查看全部服务" tight onPress={onShowPrivacy} style={styles.button}>
          <Text style={styles.caption}>查看全部服务</Text>
        </Pressable>
      </View>
    </View>
  );
}

/**
 * `shelf` adds the status bar's height to its top padding. `bar` has the button's colour, so the
 * `safeBottom` strip below the button looks like part of it.
 */
const styles = createStyles({
  page: { flex: 1, backgroundColor: theme.white },
  scroll: { flex: 1 },
  shelf: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: 8,
    rowGap: 16,
    paddingTop: statusBar + 14,
    paddingBottom: 16,
    paddingHorizontal: 12,
  },
  bar: {
    paddingBottom: safeBottom,
    borderTopWidth: 1,
    borderTopColor: theme.color_border,
    backgroundColor: theme.brand_primary,
  },
  button: {
    height: 45,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.brand_primary,
  },
  caption: { fontSize: theme.font_size_subtitle, color: theme.white },
});
