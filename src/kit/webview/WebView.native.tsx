/*
 * Renders server HTML in a native web view whose height follows messages from the page itself. The
 * HTML is first rid of API addresses, then wrapped if asked, and last given the kit's and the
 * caller's scripts. Messages come back through `onMessage`, which handles heights and links and
 * leaves the rest to the caller. `useWebProcess` supplies the view's key and events, and a retry
 * function that replaces the page with a button.
 */
import type { Ref } from 'react';
import { useMemo, useState } from 'react';
import { Platform, View } from 'react-native';
import { WebView as NativeWebView, type WebViewMessageEvent } from 'react-native-webview';
import { getApiOrigin } from '../../base/environment';
import { ActivityIndicator } from '../marks/ActivityIndicator';
import { RetryButton } from '../controls/RetryButton';
import { useIsFocused, useShell } from '../shell';
import { createStyles } from '../styles';
import { withoutApiAddresses } from './api-addresses';
import { baseScript, genInnerHtml, withScript } from './page';
import { readMessage, startHeight } from './types';
import type { LinkMessage, WebViewProps } from './types';
import { useWebProcess } from './use-web-process';

type PageMessage = number | LinkMessage | { type: 'setHeight'; height: number } | null | undefined;

/** Shows HTML from the server as a block in the page. It is as tall as its content and never scrolls. */
export function WebView({
  html,
  needGenHtml = true,
  baseUrl = Platform.OS === 'android' ? '' : undefined,
  minHeight,
  bottom = 20,
  hasLoading = true,
  interceptLink,
  handleOnMessage,
  injectedScript = '',
  webViewRef,
  style,
}: WebViewProps) {
  const { openLink } = useShell();
  const isFocused = useIsFocused();
  const process = useWebProcess();
  // Stays undefined until the page first reports its height; until then the loading indicator may
  // show.
  const [contentHeight, setContentHeight] = useState<number>();
  const page = useMemo(() => {
    // Must run before the wrapping and the scripts are added, or it would filter the kit's own
    // additions as well.
    const content = withoutApiAddresses(html, { keepScripts: true });
    // An empty `baseUrl` falls back to the API origin for the wrapper only; the web view's
    // `source` still gets the value as passed.
    const whole = needGenHtml ? genInnerHtml(content, baseUrl || getApiOrigin()) : content;
    return withScript(whole, baseScript + injectedScript);
  }, [html, needGenHtml, baseUrl, injectedScript]);

  const onMessage = (event: WebViewMessageEvent) => {
    const message = readMessage(event) as PageMessage;
    // `typeof null` is 'object', so without this check reading `type` below would throw.
    if (message === undefined || message === null) return undefined;
    if (typeof message === 'object' && message.type === 'setHeight') return setContentHeight(message.height);
    if (typeof message === 'object' && message.type === 'interceptLink') {
      // Below another screen only a script follows links.
      if (!isFocused) return undefined;
      // With `interceptLink` set, the link falls through to the caller's handler.
      if (!interceptLink) return openLink(message.link);
    }
    // The caller gets the raw event, not the parsed message, and so has to read the data itself.
    return handleOnMessage?.(event);
  };
  // Stands after all hooks, so that their order is the same whether or not the button is shown.
  if (process.retry) return <RetryButton retry={process.retry} />;
  // The height comes last in the style list and so overrides one from `style`. With `minHeight`
  // 300 and `bottom` 20 the box is 320 high at first, and 920 once the page reports 900.
  return (
    <View style={[{ minHeight }, style, { height: (contentHeight ?? (minHeight || startHeight)) + bottom }]}>
      <NativeWebView
        key={process.turn}
        {...process.events}
        ref={webViewRef as Ref<NativeWebView>}
        source={{ html: page, baseUrl }}
        originWhitelist={['*']}
        // Links are opened through messages. Block every other navigation: scripts, refreshes, new windows.
        onShouldStartLoadWithRequest={({ url }) => url === 'about:blank' || url === baseUrl}
        setSupportMultipleWindows={false}
        geolocationEnabled={false}
        onMessage={onMessage}
        scrollEnabled={false}
        bounces={false}
        decelerationRate="normal"
        allowsInlineMediaPlayback
        mediaPlaybackRequiresUserAction={false}
        scalesPageToFit={Platform.OS === 'android'}
        style={styles.page}
      />
      {hasLoading && contentHeight === undefined ? <ActivityIndicator toast text="加载中" /> : null}
    </View>
  );
}

const styles = createStyles({ page: { flex: 1, backgroundColor: 'transparent' } });
