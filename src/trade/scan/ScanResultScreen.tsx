/*
 * Looks up the route's `barcode` with the `search/getScanResult` effect and reads the answer from
 * the shop's state, where results are keyed by barcode. The page then shows one of three things:
 * the wait or failure, the list, or a picture saying nothing was found.
 */
import { MainPart, Pending, useEffectState, useReload, useRoute, useShop } from '../../app/hub';
import { BasePage, Empty, ListView, createStyles, theme } from '../../kit';
import type { SearchItem } from '../../search';

const drawItem = (item: SearchItem) => <MainPart name="ItemListItem" rowData={item} />;

/** The mall's items for a barcode. */
export default function ScanResultScreen() {
  const { barcode } = useRoute('ScanResult').params;
  // Own keys only: a scanned text could be a word like "constructor".
  const items = useShop(({ search: { scanResult } }) =>
    Object.keys(scanResult).includes(barcode) ? scanResult[barcode] : undefined,
  );
  const { loading, failure } = useEffectState('search/getScanResult', barcode);
  const reload = useReload();

  const content = () => {
    // Missing `items` without a failure count as loading, so the nothing-found picture can't
    // appear before an answer is stored. An empty array is truthy and passes on to the checks
    // below.
    if (loading || failure || !items) return <Pending loading={loading || !failure} failure={failure} />;
    if (items.length > 0)
      return <ListView label="扫描结果" rows={items} renderRow={drawItem} contentStyle={styles.list} />;
    return (
      <Empty
        uri="nothingFound"
        iconStyle={styles.picture}
        text="没有查询到此商品"
        button={{ text: '返回首页' }}
      />
    );
  };
  return (
    <BasePage title="扫描结果" handleRefresh={reload}>
      {content()}
    </BasePage>
  );
}

const styles = createStyles({ list: { padding: theme.space_md }, picture: { width: 148, height: 148 } });
