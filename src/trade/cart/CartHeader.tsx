/*
 * Draws the cart's header: a back arrow, the title with the delivery region, and the switch for
 * edit mode. Edit mode lives in the store, so the bar and the rows of the cart follow the same
 * switch. A tap on the region opens a picker, and its result is dispatched together with the cart
 * type; the header shows the new place once the store has it. A shopping-card cart gets a plain
 * title and no region.
 */
import { useState } from 'react';
import { useDispatch, useNavigation, useShop } from '../../app/hub';
import { Pressable, SearchBar, Svg, Text, createStyles, theme } from '../../kit';
import AddressPopup from '../region/AddressPopup';
import { useCart } from './use-cart';

/** Title, region and edit mode. */
export function CartHeader({ canEdit }: { canEdit: boolean }) {
  const dispatch = useDispatch();
  const { goBack, route } = useNavigation();
  const { cartType, editable } = useCart();
  // Only the route 'Cart' gets the back arrow. On other routes the icon name is empty, though the
  // handler is still passed.
  const isPushed = route.routeName === 'Cart';
  return (
    <SearchBar
      bgColor={theme.header_bg_color}
      leftSvg={isPushed ? 'fanhui' : ''}
      leftStyle={styles.back}
      leftExecutionFunction={goBack}
      centerComponent={cartType === 'cart.type.shopping-card' ? undefined : <Region />}
      centerText="卡清单"
      rightSvgTxt={canEdit ? (editable ? '取消' : '编辑') : ''}
      rightStyle={styles.edit}
      rightExecutionFunction={() =>
        dispatch({ type: 'cart/changeCartEditable', payload: { editable: !editable } })
      }
    />
  );
}

/** The title and the delivery region, which prices and stock depend on. */
function Region() {
  const dispatch = useDispatch();
  const { cartType } = useCart();
  const [isOpen, setOpen] = useState(false);
  const { divisionIds, divisionNames } = useShop(({ common }) => ({
    divisionIds: common.divisionIds,
    divisionNames: common.divisionNames,
  }));
  // Leaves out the first level to save room: "浙江省,杭州市,西湖区" becomes "杭州市西湖区". Levels after the
  // third are dropped too.
  const place = divisionNames.split(',').slice(1, 3).join('');
  // Closes the picker without waiting for the dispatch. Names and ids are joined with commas, the
  // form in which the store keeps them and in which they are split again here, so both lists must
  // stay in the same order of levels.
  const choose = (names: string[], ids: string[]) => {
    setOpen(false);
    const payload = { cartType, divisionIds: ids.join(','), divisionNames: names.join(',') };
    void dispatch({ type: 'cart/setAddress', payload });
  };
  return (
    <>
      <Pressable
        role="button"
        name={`购物车（配送至）${place}`}
        onPress={() => setOpen(true)}
        style={styles.region}
      >
        <Text role="heading" style={styles.title}>
          购物车
        </Text>
        <Svg type="dingdanyedizhi" size={14} color={theme.color_text_secondary} />
        <Text numberOfLines={1} style={styles.place}>
          {place}
        </Text>
      </Pressable>
      <AddressPopup
        visible={isOpen}
        itemCount={3}
        value={divisionIds.split(',')}
        returnCityInfo={choose}
        onClose={() => setOpen(false)}
      />
    </>
  );
}

const styles = createStyles({
  back: { color: theme.brand_primary },
  edit: { fontSize: theme.font_size_heading, color: theme.color_text_base },
  region: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'stretch',
    gap: 4,
    paddingLeft: 16,
  },
  title: { marginRight: 6, fontSize: theme.font_size_headline, fontWeight: '600' },
  place: { flexShrink: 1, fontSize: theme.font_size_caption, color: theme.color_text_secondary },
});
