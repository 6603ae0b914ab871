import { inApp, json } from '../navigation/params';
import { defineRoutes } from '../navigation/routes';
import type { NamesOf, NavigationAction, Params } from '../navigation/types';
import type { UseRules } from './web-page/rules';

const webPage = {
  uri: 'text',
  title: 'text',
  /** No way back in the header. */
  noBack: 'flag',
  useRules: inApp<UseRules>(),
  /** The way back leads to this route, in this one's place. */
  backRoute: inApp<string>(),
  backParams: inApp<Params>(),
  /** Comes before that: closes the screens that the page has made obsolete. */
  backPreAction: inApp<NavigationAction>(),
  /** Android's back key first goes back in the page's own history. */
  allowHandleBack: 'flag',
  /** The back end gave this address or has called it safe, or the user has consented to it. */
  isChecked: inApp<boolean>(),
} as const;

/** The shell's own screens. */
export const shellRoutes = defineRoutes({
  Privacy: {},
  Guide: {},
  Advertisement: {},
  WebPage: { params: webPage },
  GoldCardWebpage: { params: webPage },
  ArticleWebView: {
    params: {
      /** The article's key on the server. */
      article: 'text!',
      /** Shown only where the article's own title isn't wanted. */
      title: 'text',
      useArticleTitle: 'flag',
      /** Asks for consent: this route follows in the article's place once the reader agrees. */
      target: 'text',
      targetParams: 'targetParams',
    },
  },
  ImageView: {
    params: { images: json<readonly { url: string }[]>('!'), active_index: 'number', context: 'text' },
  },
  NoNetwork: {},
  NoPage: {},
  // It shows a web page, which reads its own parameters from this route.
  Sollan: { login: true, params: { ...webPage, url: 'text!' } },
});

declare module '../navigation/types' {
  interface Routes extends NamesOf<typeof shellRoutes> {}
}
