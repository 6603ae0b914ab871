import { sllnReg } from '../../../base/constants';
import { useRoute } from '../../navigation/hooks';
import { useShop } from '../../store/hooks';
import { pageAddress } from '../web-page/address';
import WebPage from '../web-page/WebPageScreen';

/** Our number at the partner. */
const PUBLISHER_ID = 79;

/** Tells the partner who comes. Any other site learns nothing, whoever has written the link. */
export function convertUrl(url: string | undefined, encodedMobile: string | undefined): string | undefined {
  const address = pageAddress(url)?.address;
  if (!address || !sllnReg.test(address)) return address;
  const [page = '', hash] = address.split('#');
  const sign = page.includes('?') ? '&' : '?';
  const known = `publisherId=${PUBLISHER_ID}&outerUserId=${encodeURIComponent(encodedMobile ?? '')}`;
  return `${page}${sign}${known}${hash === undefined ? '' : `#${hash}`}`;
}

/** The learning centre of the partner whose exercises belong to our books. */
export default function SollanScreen() {
  const { params } = useRoute('Sollan');
  const encodedMobile = useShop((state) => state.user.baseUser.encodedMobile);
  return <WebPage leftSvg="close" title="学习中心" uri={convertUrl(params.url, encodedMobile)} />;
}
