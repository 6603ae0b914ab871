import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { View } from 'react-native';
import { lastOf } from '../../../base/arrays';
import { ActivityIndicator } from '../../../kit';
import { replacePage } from '../../../platform/browser-page';
import { isWeb } from '../../../platform/flags';
import { openUrlUnchecked } from '../../../platform/linking';
import { useNavigation } from '../../navigation/hooks';
import { pageAddress } from './address';
import type { PageViewProps } from './page-view';

/** The shop's own pages are shown in an iframe; other sites don't allow framing. */
export const PageView = (props: PageViewProps) =>
  props.isInner ? <Frame {...props} /> : <Outside address={props.address} />;

/**
 * On the site, navigates to the URL; in a preview, opens the phone's browser. Neither returns to this screen.
 */
function Outside({ address }: { address: string }) {
  const { goBack } = useNavigation();
  const leave = useEffectEvent(() => {
    if (isWeb) return replacePage(address);
    goBack();
    return void openUrlUnchecked(address);
  });
  useEffect(() => leave(), []);
  return <ActivityIndicator toast />;
}

interface Arrival {
  navigation?: { url: string; title?: string };
}
const arrivalOf = (text: string): Arrival['navigation'] => {
  try {
    return (JSON.parse(text) as Arrival | null)?.navigation;
  } catch {
    return undefined;
  }
};

function Frame({ ref, address, onState, onMessage }: PageViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const visited = useRef<string[]>([]);
  const [isLoading, setLoading] = useState(true);

  const hear = useEffectEvent(({ source, origin, data }: MessageEvent<unknown>) => {
    // Any page can post messages: accept only those from the frame, and only while it shows a page of the
    // shop.
    if (source !== frame.current?.contentWindow || typeof data !== 'string') return;
    if (!pageAddress(origin)?.isInner) return;
    const arrival = arrivalOf(data);
    if (!arrival) return onMessage?.({ nativeEvent: { data } });
    if (lastOf(visited.current) !== arrival.url) visited.current.push(arrival.url);
    return onState({ ...arrival, canGoBack: visited.current.length > 1 });
  });
  useEffect(() => {
    const listener = (event: MessageEvent) => hear(event);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);

  useImperativeHandle(ref, () => ({
    goBack() {
      // Not `history.back()`, which could close a screen that was opened in the meantime.
      const previous = visited.current[visited.current.length - 2];
      if (!previous) return;
      visited.current.splice(-2);
      frame.current?.contentWindow?.location.replace(previous);
    },
    post: (text) => frame.current?.contentWindow?.postMessage(text, new URL(address).origin),
  }));
  return (
    <View style={{ flex: 1 }}>
      {/* oxlint-disable-next-line react/iframe-missing-sandbox -- the shop's own pages, signed in as the shopper is */}
      <iframe
        ref={frame}
        title="网页"
        src={address}
        onLoad={() => setLoading(false)}
        style={{ flex: 1, border: 0, backgroundColor: '#fff' }}
      />
      <ActivityIndicator toast animating={isLoading} />
    </View>
  );
}
