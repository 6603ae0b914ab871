import { Pending, useDispatch, useEffectState, useRoute, useShop } from '../../app/hub';
import { BasePage, ListView } from '../../kit';
import { entryOf } from '../records';
import { NothingFound, drawFound, keyOfFound } from './FoundBooks';

export default function FamilyLibraryScanResultScreen() {
  const { barcode } = useRoute('FamilyLibraryScanResult').params;
  const dispatch = useDispatch();
  const items = useShop(({ familyLibrary }) => entryOf(familyLibrary.scanResult, barcode));
  const { failure } = useEffectState('familyLibrary/getScanResult', barcode);
  const load = () => dispatch({ type: 'familyLibrary/getScanResult', payload: { barcode } });
  return (
    <BasePage title="扫描结果" handleRefresh={load}>
      {items ? (
        <ListView rows={items} keyOf={keyOfFound} renderRow={drawFound} empty={<NothingFound />} />
      ) : (
        <Pending failure={failure} retry={load} />
      )}
    </BasePage>
  );
}
