import { useRef, useState } from 'react';
import { View } from 'react-native';
import type { BaseUser } from '../../base-user';
import { getUrlForUrlJump } from '../../../base/address';
import { ActivityIndicator, FailedView, NoPage, SearchBar, createStyles, theme } from '../../../kit';
import type { IconName, WebMessageEvent } from '../../../kit';
import { isAndroid } from '../../../platform/flags';
import { paramsFromAddress } from '../../navigation/address';
import { useBackKey, useNavigation, useRoute } from '../../navigation/hooks';
import { urlJump } from '../../navigation/links';
import type { Params, RouteParams } from '../../navigation/types';
import { alreadyReported } from '../../store/store';
import { getOauthUrl } from './gold-card';
import type { PageHandle, PageState } from './page-view';
import { PageView } from './PageView';
import { requestOf, type RuleName } from './rules';
import { useAccess } from './use-access';
import { usePageRules } from './use-page-rules';

interface WebPageProps extends Pick<RouteParams<'WebPage'>, 'uri' | 'title' | 'noBack'> {
  leftSvg?: IconName;
  colorBack?: string;
  /** Receives every message that the page posts, instead of the default bridge. */
  onMessage?: (event: WebMessageEvent) => void;
  /** For pages that may get the user's identity. */
  account?: { userInfo: BaseUser; checkUserOauth: (params: { appid: string }) => Promise<boolean> };
}

interface BridgeMessage {
  method?: string;
  payload?: { href?: string; result?: string };
}

const messageOf = ({ nativeEvent }: WebMessageEvent): BridgeMessage => {
  try {
    return (JSON.parse(nativeEvent.data || '{}') as BridgeMessage | null) ?? {};
  } catch {
    return {};
  }
};

/** The in-app browser: a web page under the app's own header. */
export default function WebPageScreen({ leftSvg = 'fanhui', colorBack, account, ...given }: WebPageProps) {
  const { params, routeName } = useRoute('WebPage', 'GoldCardWebpage');
  const { dispatch, navigate, goBack } = useNavigation();
  const page = useRef<PageHandle>(null);
  const [{ uri, isChecked, turn }, show] = useState({
    uri: given.uri ?? params.uri,
    isChecked: params.isChecked === true,
    turn: 0,
  });
  const [state, setState] = useState<PageState>();
  const { target, access, retry } = useAccess(uri, isChecked);

  useBackKey(() => {
    // A page that has ended its process isn't there.
    if (!isAndroid || !params.allowHandleBack || !state?.canGoBack || !page.current) return false;
    page.current.goBack();
    return true;
  });

  const { backRoute, backParams = {}, backPreAction } = params;
  const leaveFor = (next: string, nextParams: Params = backParams) =>
    dispatch({ type: 'Navigation/REPLACE', routeName: next, params: nextParams, preAction: backPreAction });

  const authorise = async (request: Params) => {
    const { userInfo, checkUserOauth } = account ?? {};
    if (checkUserOauth && Object.keys(userInfo ?? {}).length > 0) {
      if (await checkUserOauth({ appid: String(request['appid']) }))
        return show({ uri: getOauthUrl(request), isChecked: true, turn: turn + 1 });
    }
    navigate('Authorize', { ...request, originParams: params, originRouteName: routeName });
    return page.current?.goBack();
  };
  const answer: Record<RuleName, (url: string) => unknown> = {
    // If no cashier opened this page, only its URL identifies the paid order.
    AliPay: (url) =>
      backRoute
        ? leaveFor(backRoute)
        : leaveFor('PayResult', { out_trade_no: requestOf(url)?.['out_trade_no'] }),
    oauth(url) {
      const request = requestOf(url);
      return request && authorise(paramsFromAddress('Authorize', request)).catch(alreadyReported);
    },
    goldCardCashier(url) {
      const request = requestOf(url);
      if (!request) return;
      navigate('Checkout', paramsFromAddress('Checkout', request));
      page.current?.goBack();
    },
  };

  const followRules = usePageRules(params.useRules, answer);

  const hear = (event: WebMessageEvent) => {
    const message = messageOf(event);
    if (message.method === 'scan') {
      const getScanResult = (result: string) =>
        page.current?.post(JSON.stringify({ ...message, payload: { result } }));
      navigate('Scan', { getScanResult });
    } else if (message.method === 'jumpTo') {
      const link = getUrlForUrlJump(message.payload?.href);
      if (message.payload?.href && link && link.isInnerUrl) void urlJump(link.truthUrl, true, dispatch);
    }
  };

  const hasBack = !(given.noBack || params.noBack);
  const title = given.title ?? params.title ?? state?.title;
  return (
    <View style={styles.page}>
      <SearchBar
        bgColor={theme.header_bg_color}
        leftSvg={hasBack ? leftSvg : ''}
        leftStyle={{ color: colorBack ?? theme.brand_primary }}
        leftExecutionFunction={() => (backRoute ? leaveFor(backRoute) : goBack())}
        // An empty title would turn the header into a search box.
        centerText={title || ' '}
      />
      {access === 'allowed' && (
        <PageView
          key={turn}
          ref={page}
          address={target!.address}
          isInner={target!.isInner}
          onState={(next) => {
            setState(next);
            followRules(next.url);
          }}
          onMessage={target!.isPdf ? undefined : (given.onMessage ?? hear)}
        />
      )}
      {access === 'checking' && <ActivityIndicator toast />}
      {access === 'refused' && <NoPage />}
      {access === 'failed' && <FailedView retry={retry} />}
    </View>
  );
}

const styles = createStyles({ page: { flex: 1, backgroundColor: theme.white } });
