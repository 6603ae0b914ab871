import { Part, getUrlForUrlJump, urlJump, useNavigation } from '../../app/hub';

/** A link of the shop's own opens; any other code is taken for a book's barcode. */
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
