/*
 * Lets the shopper pick a store from a list that depends on a location, found by the device or
 * chosen as a district. The page keeps no list of its own: it dispatches effects and draws the
 * shared `store` state they write. Choosing a district or locating again replaces the list, while
 * tapping a row selects that store and goes back. The only local state is whether the district
 * popup is open.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Pending, useDispatch, useEffectState, useNavigation, useReload, useShop } from '../../app/hub';
import {
  ActivityIndicator,
  BasePage,
  Button,
  Empty,
  FootBar,
  ListView,
  Pressable,
  Svg,
  Text,
  Toast,
  createStyles,
  theme,
} from '../../kit';
import { Card } from '../Card';
import AddressPopup from '../region/AddressPopup';
import type { StoreEntry, StoreLocation } from './records';
import { NO_STORE_TEXT, StoreItem, storeLabel } from './StoreItem';

/**
 * Locating hands over to listing, so the page counts as loading during either of them.
 */
const loads = ['store/setLocationDetail', 'store/getStoreList'] as const;

/** The stores around the device, or in a district of the shopper's choice. */
export default function StoreSelectScreen() {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  const { fail, location, storeList, selectStore } = useShop(({ store }) => store);
  const { loading } = useEffectState(loads);
  const { failure } = useEffectState('store/getStoreList');
  // Sent without `isRelocated`, so listing a place again keeps a store that is already selected.
  const list = (place: StoreLocation) =>
    void dispatch({ type: 'store/getStoreList', payload: { location: place } });
  // The flag allows the nearest open store to replace the selected one, which a plain listing
  // doesn't do.
  const locate = () => void dispatch({ type: 'store/setLocationDetail', payload: { isRelocated: true } });
  const reload = useReload();

  // Goes back only after the effect has put the store into state, so the previous screen already
  // finds the new selection there. The effect doesn't wait for the device storage, so slow storage
  // doesn't hold up the return.
  const drawStore = ({ shopDTO: store }: StoreEntry) => (
    <Pressable
      role="button"
      name={storeLabel(store)}
      onPress={() =>
        void dispatch({ type: 'store/setSelectStore', payload: { selectStore: store } }).then(goBack)
      }
      feedback="shade"
      style={styles.store}
    >
      <StoreItem store={store} />
      {store.id === selectStore.id && <Svg type="xuanze" size={20} color={theme.color_primary} />}
    </Pressable>
  );
  // The order of the checks matters. Rows win over everything, so an earlier list stays visible
  // while the device is being located; getStoreList clears it when the new request starts. The
  // empty notice comes last, when nothing is loading and the list request hasn't failed.
  const stores = () => {
    if (storeList?.length)
      return (
        <ListView
          label="门店"
          rows={storeList}
          keyOf={({ shopDTO }) => shopDTO.id}
          renderRow={drawStore}
          separator={<View style={styles.line} />}
        />
      );
    if (loading)
      return <Text style={styles.waiting}>{fail ? '获取定位失败，请手动选择' : '加载中，请稍后...'}</Text>;
    // getStoreList writes the location to state before its request, so `location` here is the one
    // that failed and the retry asks for the same place.
    if (failure) return <Pending failure={failure} retry={() => list(location)} />;
    return <Empty uri="nothingFound" iconStyle={styles.picture} text="本地区暂未开通门店，敬请期待" />;
  };
  // Before a place is known `adCode` is '', and there is nothing to list; the refresh then reloads
  // the page's data instead. Otherwise it lists the current place again.
  return (
    <BasePage title="选择门店" handleRefresh={() => (location.adCode ? list(location) : reload())}>
      <Text style={styles.label}>当前定位</Text>
      <Card style={styles.location}>
        <District onChoose={(payload) => void dispatch({ type: 'store/setAddress', payload })} />
        <View style={styles.line} />
        <View style={styles.row}>
          <Text numberOfLines={1} style={[styles.rowText, !selectStore.name && styles.unset]}>
            {selectStore.name || NO_STORE_TEXT}
          </Text>
          <Pressable role="button" name="重新定位" onPress={locate} style={styles.locate}>
            <Svg type="zhongdingwei" size={16} color={theme.color_primary} />
            <Text style={styles.locateText}>重新定位</Text>
          </Pressable>
        </View>
      </Card>
      <Card style={styles.stores}>{stores()}</Card>
      <FootBar>
        <Button
          type="primary"
          onClick={() => (selectStore.id ? goBack() : Toast.fail(NO_STORE_TEXT))}
          style={styles.confirm}
        >
          确认
        </Button>
      </FootBar>
      <ActivityIndicator toast animating={loading && !fail} />
    </BasePage>
  );
}

/**
 * The row with the current district, and the popup for choosing another. It only reports the
 * choice; the new text arrives through the shared location once the effect has stored it.
 */
function District({ onChoose }: { onChoose(location: StoreLocation): void }) {
  const { fail, location } = useShop(({ store }) => ({ fail: store.fail, location: store.location }));
  const [isOpen, setOpen] = useState(false);
  // The initial location has no names, so the join gives '' and the row shows the waiting text.
  // ['浙江省', '杭州市', '西湖区'] gives '浙江省杭州市西湖区'.
  const text = fail ? '获取位置失败，请手动选择' : location.addressComponent.join('') || '正在获取中...';
  const choose = (addressComponent: string[], codes: string[]) => {
    setOpen(false);
    // A level without a name still has its initial code, which doesn't count as selected.
    const [province = '', city, district] = codes.filter((_, level) => addressComponent[level]);
    // The most precise selected code wins. Codes 330000, 330100 and 330106 with all names present
    // give 330106 and `onlyCity` false. If the district has no name, its code is filtered out,
    // which leaves 330100 and `onlyCity` true.
    onChoose({ addressComponent, adCode: district || city || province, onlyCity: !district });
  };
  // An administrative code has two digits for each level.
  const { adCode } = location;
  // Rebuilds the popup's value from the one stored code: '330106' gives '330000', '330100' and
  // '330106'. Without a code the popup gets no value.
  const ids = adCode ? [`${adCode.slice(0, 2)}0000`, `${adCode.slice(0, 4)}00`, adCode] : undefined;
  return (
    <>
      <Pressable
        role="button"
        name={text}
        onPress={() => setOpen(!isOpen)}
        feedback="shade"
        style={styles.row}
      >
        <Svg type="dingdanyedizhi" size={18} color={theme.color_primary} />
        <Text numberOfLines={1} style={styles.rowText}>
          {text}
        </Text>
        <Svg type={isOpen ? 'arrowTop' : 'arrowDown'} size={14} color={theme.gray} />
      </Pressable>
      <AddressPopup
        visible={isOpen}
        itemCount={3}
        value={ids}
        returnCityInfo={choose}
        onClose={() => setOpen(false)}
      />
    </>
  );
}

const styles = createStyles({
  label: {
    paddingTop: theme.space_md,
    paddingHorizontal: theme.space_xl,
    fontSize: theme.font_size_caption,
    color: theme.color_text_caption,
  },
  location: { marginTop: 6 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    height: theme.list_item_height,
    paddingHorizontal: theme.space_md,
  },
  rowText: { flex: 1, fontSize: theme.font_size_heading },
  unset: { color: theme.gray },
  locate: { flexDirection: 'row', alignItems: 'center', gap: theme.space_xs, height: theme.touch_height },
  locateText: { fontSize: theme.font_size_subhead, color: theme.color_primary },
  line: { height: 1, marginLeft: theme.space_md, backgroundColor: theme.color_border },
  stores: { flex: 1, marginBottom: 10 },
  store: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: theme.space_md },
  waiting: { padding: theme.space_xl, textAlign: 'center', color: theme.gray },
  picture: { width: 148, height: 148 },
  confirm: { flex: 1 },
});
