import { sllnReg } from '../../../base/constants';
import { useRoute } from '../../navigation/hooks';
import { useShop } from '../../store/hooks';
import { pageAddress } from '../web-page/address';
import WebPage from '../web-page/WebPageScreen';

/** Our publisher id at the partner. */
const PUBLISHER_ID = 79;

/** Adds the user's identity to the partner's URLs. URLs of any other site are left without it. */
export function convertUrl(url: string | undefined, encodedMobile: string | undefined): string | undefined {
  const address = pageAddress(url)?.address;
  if (!address || !sllnReg.test(address)) return address;
  const [page = '', hash] = address.split('#');
  const sign = page.includes('?') ? '&' : '?';
  const known = `publisherId=${PUBLISHER_ID}&outerUserId=${encodeURIComponent(encodedMobile ?? '')}`;
  return `${page}${sign}${known}${hash === undefined ? '' : `#${hash}`}`;
}

/** The learning centre of the partner that provides exercises for our books. */
export default function SollanScreen() {
  const { params } = useRoute('Sollan');
  const encodedMobile = useShop((state) => state.user.baseUser.encodedMobile);
  return <WebPage leftSvg="close" title="学习中心" uri={convertUrl(params.url, encodedMobile)} />;
}
