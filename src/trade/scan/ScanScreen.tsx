import { useNavigation, useRoute } from '../../app/hub';
import ScanPageIndex from './ScanPageIndex';

/** The caller is on top again by then. */
const HAND_BACK_DELAY_MS = 300;

/** Reads one code for the screen that has opened it. Links aren't opened: they go back like any other text. */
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
