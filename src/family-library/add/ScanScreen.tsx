import { Part, getUrlForUrlJump, urlJump, useNavigation } from '../../app/hub';

/** A code that holds a shop link opens that link; any other code is treated as a book's barcode. */
export default function FamilyLibraryScanScreen() {
  const { dispatch, replace } = useNavigation();
  const doRouterScanDetail = (barcode: string) => {
    const link = getUrlForUrlJump(barcode);
    return link && link.isInnerUrl
      ? urlJump(link.truthUrl, true, dispatch)
      : replace('FamilyLibraryScanResult', { barcode });
  };
  return <Part name="ScanPageIndex" onCode={doRouterScanDetail} />;
}
