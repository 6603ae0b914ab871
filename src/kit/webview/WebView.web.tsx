import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { RetryButton } from '../controls/RetryButton';
import { ActivityIndicator } from '../marks/ActivityIndicator';
import { useShell } from '../shell';
import { createStyles } from '../styles';
import { contentOf, tapMessage } from './content';
import { loadPurifier, loadedPurifier } from './purifier';
import { startHeight } from './types';
import type { WebViewProps } from './types';

/**
 * The HTML's styles can restyle its host (`:host`) but not this outer box, which clips everything inside. What is still
 * wider than the page scrolls sideways. The transform confines fixed elements in browsers without `contain` (before
 * iOS 15.4).
 */
const clip = {
  contain: 'layout paint',
  overflowX: 'auto',
  overflowY: 'hidden',
  transform: 'translate(0)',
} as const;

/**
 * Shows HTML from the server, sanitised, in a shadow root. That isolates its styles from the page's in both
 * directions; it needs no height measuring, and its images load lazily.
 */
export function WebView({
  html,
  minHeight,
  bottom = 20,
  hasLoading = true,
  interceptLink,
  handleOnMessage,
  style,
}: WebViewProps) {
  const { openLink } = useShell();
  const host = useRef<View>(null);
  const [purifier, setPurifier] = useState(() => loadedPurifier());
  const [failed, setFailed] = useState(false);

  const onTap = useEffectEvent((event: Event) => {
    const message = tapMessage(event);
    if (!message) return;
    event.preventDefault();
    if (message.link && !interceptLink) openLink(message.link);
    else handleOnMessage?.({ nativeEvent: { data: message.data } });
  });
  useEffect(() => {
    if (purifier || failed) return;
    loadPurifier().then(
      (loaded) => setPurifier(() => loaded),
      () => setFailed(true),
    );
  }, [purifier, failed]);
  useLayoutEffect(() => {
    if (!purifier) return undefined;
    const element = host.current as unknown as HTMLElement;
    const root = element.shadowRoot ?? element.attachShadow({ mode: 'open' });
    root.replaceChildren(contentOf(html, purifier));
    const key = (event: Event) => {
      const marked = (event.target as Element).matches('[data-message], [data-link]');
      if (marked && (event as KeyboardEvent).key === 'Enter') onTap(event);
    };
    const seen = ({ target }: Event) => (target as Element).setAttribute('data-seen', '');
    root.addEventListener('click', onTap);
    root.addEventListener('keydown', key);
    // Captured, because `load` and `error` don't bubble.
    root.addEventListener('load', seen, true);
    root.addEventListener('error', seen, true);
    return () => {
      root.removeEventListener('click', onTap);
      root.removeEventListener('keydown', key);
      root.removeEventListener('load', seen, true);
      root.removeEventListener('error', seen, true);
    };
  }, [html, purifier]);

  return (
    <View
      style={[
        { minHeight: purifier ? minHeight : minHeight || startHeight },
        style,
        { height: 'auto', paddingBottom: bottom },
      ]}
    >
      {purifier ? (
        <div style={clip}>
          <View ref={host} />
        </div>
      ) : failed ? (
        <View style={styles.waiting}>
          <RetryButton retry={() => setFailed(false)} />
        </View>
      ) : (
        <View style={styles.waiting}>{hasLoading ? <ActivityIndicator text="加载中" /> : null}</View>
      )}
    </View>
  );
}

const styles = createStyles({ waiting: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
