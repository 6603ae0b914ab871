/*
 * Connects the generic `SearchHeader` to the app: the hot word and the search sheet come from
 * `useSearch`, the left button scans and the right one opens a chat. Fold state and message count
 * pass straight through from the props.
 */
import {
  alreadyReported,
  DynamicModules,
  isWeb,
  isWechat,
  openChat,
  trackAnalyticsEvent,
  useDispatch,
  useNavigation,
  useShop,
} from '../../app/hub';
import { Toast } from '../../kit';
import { getAndPermission } from '../../platform/permissions';
import { SearchHeader } from './SearchHeader';
import { useSearch } from './useSearch';

/** The search header of the home tabs, with the scanner and the customer service at its sides. */
export function HomeSearchBar(props: { isFolded?: boolean; numberMessage?: number }) {
  const { hotword, open, sheet } = useSearch('home');
  const { navigate } = useNavigation();
  const dispatch = useDispatch();
  const baseUser = useShop(({ user }) => user.baseUser);

  const scan = async () => {
    // Outside WeChat this is false, and control goes on to the camera permission and the app's own
    // scan page.
    const wxScan = isWechat && (await DynamicModules.loadModule('wxScan'));
    // The time makes the parameters differ even when the same barcode is scanned twice.
    if (wxScan) return wxScan((barcode) => navigate('ScanResult', { barcode, unix: Date.now() }));
    // The scanner shows its own message when the camera permission is missing.
    await getAndPermission('CAMERA');
    navigate('ScanPage', { scanType: 'scan' });
    return undefined;
  };
  const askService = async () => {
    // Uses the dispatched result, since `baseUser` in this closure keeps its old value.
    const user = baseUser.id ? baseUser : await dispatch({ type: 'user/getUserInfo' });
    // Without an id even after fetching, no chat opens.
    if (user?.id) openChat(user);
  };
  const search = () => {
    trackAnalyticsEvent({ eventId: '点击搜索', eventType: '点击事件', pageName: '首页' });
    open();
  };
  return (
    <>
      <SearchHeader
        {...props}
        // Browsers can't scan, except WeChat's.
        left={
          isWeb && !isWechat
            ? undefined
            : {
                icon: 'saoyisao',
                name: '扫一扫',
                onPress: () => void scan().catch(() => Toast.info('扫一扫打开失败，请稍后重试')),
              }
        }
        right={{ icon: 'kefu', name: '客服', onPress: () => void askService().catch(alreadyReported) }}
        hotword={hotword}
        onSearch={search}
      />
      {sheet}
    </>
  );
}
