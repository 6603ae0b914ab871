/*
 * Draws the page's top bar: back, a title that fades in, collect, share and cart. The page reports
 * its scroll offset through the ref's handle, and the bar turns it into the title's opacity in its
 * own state. For a removed book, the title, collect and share are left out, while back and cart
 * remain.
 */
import { useImperativeHandle, useState, type Ref } from 'react';
import { View } from 'react-native';
import { Part, defaultCartType, linkTo, useNavigation, useShop } from '../../app/hub';
import { useCollect } from '../../item';
import type { FullItem } from '../../item/records';
import { Badge, IconButton, Pressable, Svg, Text, createStyles, statusBar, theme } from '../../kit';
import { formatShareData } from './share';

/** The title is fully opaque once the page has scrolled this far. */
const TITLE_FADE_DISTANCE = 190;

export interface HeaderHandle {
  /**
   * Takes the vertical content offset; EbookPage calls it for each scroll event.
   */
  onScroll(offset: number): void;
}

interface EbookItemHeaderProps {
  item: FullItem;
  isRemoved: boolean;
  /**
   * A plain prop, passed on to useImperativeHandle without forwardRef.
   */
  ref: Ref<HeaderHandle>;
}

export function EbookItemHeader({ item, isRemoved, ref }: EbookItemHeaderProps) {
  const { goBack } = useNavigation();
  const cartCount = useShop(({ cart }) => cart.cartCount[defaultCartType]);
  // The icon is drawn from item.checkIfCollect and not from local state, so it changes only when a
  // new item arrives. Meanwhile isBusy blocks a second press.
  const { isBusy, toggle } = useCollect(item);
  // Starts at 0 because the page opens at its top. The title is hidden from screen readers at any
  // opacity; EbookPage gives the name to BasePage as heading.
  const [opacity, setOpacity] = useState(0);
  // The clamp keeps opacity between 0 and 1: an offset of 95 gives 0.5, 400 gives 1, and a
  // negative offset from overscrolling gives 0.
  useImperativeHandle(ref, () => ({
    onScroll: (offset) => setOpacity(Math.min(Math.max(offset / TITLE_FADE_DISTANCE, 0), 1)),
  }));
  const { item: book } = item.fullItemDTO;
  return (
    <View style={[styles.bar, { paddingTop: statusBar }]}>
      <IconButton icon="back" name="返回" onPress={goBack} />
      <Text aria-hidden kind="title" numberOfLines={1} style={[styles.title, { opacity }]}>
        {isRemoved ? '' : book.name}
      </Text>
      {!isRemoved && (
        <>
          <Pressable
            role="button"
            name={item.checkIfCollect ? '已收藏' : '收藏'}
            disabled={isBusy}
            onPress={() => void toggle()}
            style={styles.button}
          >
            <Svg
              type={item.checkIfCollect ? 'collected' : 'notCollected'}
              color={item.checkIfCollect ? theme.brand_primary : theme.color_text_base}
            />
          </Pressable>
          <Part
            name="Share"
            shareData={formatShareData(book)}
            itemId={book.id}
            color={theme.color_text_base}
            style={styles.button}
          />
        </>
      )}
      <Pressable
        name={cartCount ? `购物车，${cartCount}件` : '购物车'}
        link={linkTo('Cart')}
        style={styles.button}
      >
        <View>
          <Badge text={cartCount} autoPosition>
            <Svg type="gouwuchex" color={theme.color_text_base} />
          </Badge>
        </View>
      </Pressable>
    </View>
  );
}

const styles = createStyles({
  bar: { flexDirection: 'row', alignItems: 'center', paddingRight: 8, backgroundColor: theme.white },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  title: { flex: 1 },
});
