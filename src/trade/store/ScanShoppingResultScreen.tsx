/*
 * Looks up a barcode in the selected store, lets the shopper pick one of the SKUs found and adds
 * it to that store's cart. The barcode comes from the route and the store from shared state;
 * together they form the query of usePagedList, whose status decides what the page shows. A
 * successful add leads on to the cart screen, while a failed one leaves the shopper here with the
 * choice intact.
 */
import { useState } from 'react';
import { View } from 'react-native';
import {
  alreadyReported,
  linkTo,
  resetTo,
  useDispatch,
  useEffectState,
  useNavigation,
  useRoute,
  useShop,
  useReloadBack,
} from '../../app/hub';
import { rowsOf } from '../../base/arrays';
import {
  ActivityIndicator,
  BasePage,
  Button,
  Checkbox,
  Empty,
  FailedView,
  FootBar,
  Image,
  ListView,
  Pressable,
  Price,
  Text,
  createStyles,
  priceText,
  theme,
  usePagedList,
} from '../../kit';
import { Card } from '../Card';
import { IN_STORE } from '../cart/kinds';
import type { ScanSku } from './records';
import { getScanShoppingResult } from './services';
import { NO_STORE_TEXT } from './StoreItem';

/**
 * Puts the single answer into the shape of a page. The endpoint takes no page number, so the first
 * answer is marked as the final one.
 */
const lookUp = async (query: { barcode: string; shopId?: number }) => ({
  data: await getScanShoppingResult(query),
  final: true,
});

/** The selected store's items for a barcode. One of them is added to that store's cart. */
export default function ScanShoppingResultScreen() {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const { barcode } = useRoute('ScanShoppingResult').params;
  const storeId = useShop(({ store }) => store.selectStore.id);
  // The lookup is enabled only with a store, since its answer depends on which store is asked.
  const {
    rows: skuList,
    status,
    retry,
    reload,
  } = usePagedList(lookUp, { barcode, shopId: storeId }, { enabled: !!storeId });
  useReloadBack(() => storeId && reload());
  const [chosenId, setChosenId] = useState<number>();
  // The choice is kept as an id and resolved against the current rows on each render. With rows 4
  // and 9 and no tap yet, 4 is selected; after a tap on 9 it is 9. If a reload brings rows without
  // 9, the first row is selected again. For no rows the result is undefined.
  const selectedSku = skuList.find(({ id }) => id === chosenId) ?? skuList[0];
  // The key is the item's id, not the SKU's, so two rows of the same item share it.
  const { loading: isAdding } = useEffectState('cart/addToCart', selectedSku?.itemId);

  const addToScanCart = ({ id: skuId, itemId, price, shopId }: ScanSku) => {
    // Two different ids travel together here: `shopId` in the line is the SKU's seller, while
    // `storeId` in the payload names the store whose cart receives it.
    const lines = [{ itemId, price, quantity: 1, shopId, skuId }];
    // The failure handler is the second argument of then(), so it covers a failed add but not an
    // error thrown by the navigation itself.
    dispatch({ type: 'cart/addToCart', payload: { cartType: IN_STORE, lines, storeId } }).then(
      () => navigation.dispatch(resetTo([['ScanCart', { storeId, type: 'scanShopping' }]])),
      alreadyReported,
    );
  };
  const content = () => {
    // Checked before the status: without a store the lookup is disabled, so there is no result to
    // wait for.
    if (!storeId)
      return (
        <Empty
          uri="nothingFound"
          iconStyle={styles.notFound}
          text={NO_STORE_TEXT}
          button={{ text: '选择门店', link: linkTo('StoreSelect') }}
        />
      );
    if (status === 'failed') return <FailedView retry={retry} />;
    if (status === 'empty')
      return (
        <Empty
          uri="nothingFound"
          iconStyle={styles.notFound}
          text="抱歉，该商品已经找不到了"
          button={{ text: '返回首页' }}
        />
      );
    // Neither failed nor empty, but still no row: the answer is on its way. Past this line a
    // selected SKU is certain, which the add button relies on.
    if (!selectedSku) return <ActivityIndicator toast text="获取结果中" />;
    return (
      <>
        <ListView
          label="扫描结果"
          rows={skuList}
          renderRow={(sku) => (
            <SkuCard sku={sku} checked={sku === selectedSku} onChoose={() => setChosenId(sku.id)} />
          )}
        />
        <FootBar>
          <Button
            type="primary"
            loading={isAdding}
            onClick={() => addToScanCart(selectedSku)}
            style={styles.add}
          >
            加入购物车
          </Button>
        </FootBar>
      </>
    );
  };
  // A refresh repeats the lookup only after a failure; in other states the handler does nothing.
  return (
    <BasePage title="扫描结果" handleRefresh={() => status === 'failed' && retry()}>
      {content()}
    </BasePage>
  );
}

function SkuCard({ sku, checked, onChoose }: { sku: ScanSku; checked: boolean; onChoose(): void }) {
  const { name, image, attributes, author, price } = sku;
  // Values such as '红色' and 'XL' become '红色/XL'. An empty result hides its line below and drops
  // out of the accessible name.
  const choice = rowsOf(attributes)
    .map(({ attrVal }) => attrVal)
    .join('/');
  return (
    <Card>
      <Pressable
        role="radio"
        name={[name, choice, author, priceText(price)].filter(Boolean).join('，')}
        checked={checked}
        onPress={onChoose}
        feedback="shade"
        style={styles.sku}
      >
        <Checkbox checked={checked} />
        <Image source={{ uri: image }} style={styles.picture} />
        <View style={styles.words}>
          <Text numberOfLines={2}>{name}</Text>
          {!!choice && (
            <Text kind="note" numberOfLines={1}>
              {choice}
            </Text>
          )}
          {!!author && (
            <Text kind="note" numberOfLines={1}>
              {author}
            </Text>
          )}
          <View style={styles.price}>
            <Price amount={price} size={18} />
          </View>
        </View>
      </Pressable>
    </Card>
  );
}

const styles = createStyles({
  sku: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: theme.space_md },
  picture: { width: 96, height: 96, borderRadius: theme.radius_md },
  words: { flex: 1, alignSelf: 'stretch', gap: 2 },
  price: { marginTop: 'auto' },
  add: { flex: 1 },
  notFound: { width: 148, height: 148 },
});
