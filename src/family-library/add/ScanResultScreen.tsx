/*
 * Lists the books stored for a scanned barcode, inside a `Pending` bound to the effect and barcode
 * they belong to.
 */
import { Pending, useReload, useRoute, useShop } from '../../app/hub';
import { BasePage, ListView } from '../../kit';
import { entryOf } from '../records';
import { NothingFound, drawFound, keyOfFound } from './FoundBooks';

export default function FamilyLibraryScanResultScreen() {
  const { barcode } = useRoute('FamilyLibraryScanResult').params;
  // Without an entry the list is not drawn at all. An empty array is truthy, so it does reach
  // `ListView`, which then has `NothingFound` to show.
  const items = useShop(({ familyLibrary }) => entryOf(familyLibrary.scanResult, barcode));
  const reload = useReload();
  return (
    <BasePage title="扫描结果" handleRefresh={reload}>
      <Pending effect="familyLibrary/getScanResult" id={barcode}>
        {items && <ListView rows={items} keyOf={keyOfFound} renderRow={drawFound} empty={<NothingFound />} />}
      </Pending>
    </BasePage>
  );
}
