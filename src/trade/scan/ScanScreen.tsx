import { useNavigation, useRoute } from '../../app/hub';
import ScanPageIndex from './ScanPageIndex';

/** Waits until the calling screen is on top again. */
const HAND_BACK_DELAY_MS = 300;

/** Scans one code for the screen that opened it. Links aren't opened: they are returned like any other text. */
export default function ScanScreen() {
  const { goBack } = useNavigation();
  const { getScanResult } = useRoute('Scan').params;
  const handBack = (code: string) => {
    if (!getScanResult) return;
    goBack();
    setTimeout(() => getScanResult(code), HAND_BACK_DELAY_MS);
  };
  return <ScanPageIndex onCode={handBack} />;
}
