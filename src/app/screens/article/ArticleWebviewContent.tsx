import type { StyleProp, ViewStyle } from 'react-native';
import { WebView, readMessage } from '../../../kit';
import type { WebMessageEvent } from '../../../kit';
import { useNavigation } from '../../navigation/hooks';
import { openLink } from '../../navigation/links';

const css = `<style>p,h1,h2,h3,ul,li{margin:0;padding:0}ul,ol,dl{max-width:100%;box-sizing:border-box}</style>`;

/** An article's HTML, sized to its content. Its links open as app screens where possible. */
export default function ArticleWebviewContent({
  html,
  style,
}: {
  html: string;
  style?: StyleProp<ViewStyle>;
}) {
  const { dispatch, route } = useNavigation();
  const openArticleLink = (event: WebMessageEvent) => {
    const message = readMessage(event);
    if (typeof message !== 'object') return;
    void openLink(message.link || message.attrLink, dispatch, {
      innerHook({ routeName, params }) {
        // A link to another article pushes a new screen.
        const type = routeName === route.routeName ? 'Navigation/PUSH' : 'Navigation/NAVIGATE';
        dispatch({ type, routeName, params: { ...params, useArticleTitle: true } });
      },
    });
  };
  return <WebView html={css + html} interceptLink handleOnMessage={openArticleLink} style={style} />;
}
