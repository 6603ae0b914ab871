import { useEffect, useEffectEvent } from 'react';
import { appActivity } from '../../../platform/app-state';
import { leavePage } from '../../../platform/browser-page';
import { isAndroidWeb, isPC, notVelmoraWeb } from '../../../platform/flags';
import { page } from '../../../platform/page';
import { setAppDownloadRef, type AppTarget } from '../../app-download';
import { useNavigation } from '../../navigation/hooks';
import { addressOf } from '../../navigation/address';
import { getCurrentScreen } from '../../navigation/state';
import { useShop } from '../../store/hooks';
import { appAddress, isDownloadPage, isEbook } from './addresses';

/** An installed app would have opened by then. */
const OPEN_APP_TIMEOUT_MS = 2000;
/** If the timer fires later than this, the page was in the background, so the app did open. */
const BACKGROUND_THRESHOLD_MS = 2500;

/** Opens the app from the mobile site, or else its download page. Renders nothing. */
export default function AppDownload() {
  const screen = useShop(({ router }) => getCurrentScreen(router));
  const { navigate } = useNavigation();

  const awakeApp = useEffectEvent((target?: AppTarget) => {
    const here = { href: `${page.scheme}://${page.host}${addressOf(screen)}`, host: page.host };
    if (!notVelmoraWeb || isDownloadPage(here.href)) return;
    const ebook = isEbook(here, screen.params);
    const goToDownload = () => {
      const system = isAndroidWeb ? 'android' : 'ios';
      const dynamicPath = ebook ? `app-ebook-${system}` : `app-${system}`;
      navigate('Activity', ebook ? { dynamicPath, itemType: 'ebook' } : { dynamicPath });
    };
    if (isPC) return goToDownload();
    const since = Date.now();
    leavePage(appAddress(target ?? here, ebook));
    setTimeout(() => {
      if (Date.now() - since < BACKGROUND_THRESHOLD_MS && appActivity() === 'active') goToDownload();
    }, OPEN_APP_TIMEOUT_MS);
  });
  useEffect(() => {
    setAppDownloadRef({ awakeApp: (target) => awakeApp(target) });
    return () => setAppDownloadRef({});
  }, []);
  return null;
}
