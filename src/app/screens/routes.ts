import { inApp, json } from '../navigation/params';
import { defineRoutes } from '../navigation/routes';
import type { NamesOf, NavigationAction, Params } from '../navigation/types';
import type { UseRules } from './web-page/rules';

const webPage = {
  uri: 'text',
  title: 'text',
  /** Hides the header's back button. */
  noBack: inApp<boolean>(),
  useRules: inApp<UseRules>(),
  /** Going back replaces this screen with this route. */
  backRoute: inApp<string>(),
  backParams: inApp<Params>(),
  /** Applied before that, to close the screens that the page has made obsolete. */
  backPreAction: inApp<NavigationAction>(),
  /** Android's back key first goes back in the page's own history. With `noBack`, a link could lock the shopper in. */
  allowHandleBack: inApp<boolean>(),
  /** Skips the safety check: the URL came from the back end, was declared safe, or has the user's consent. */
  isChecked: inApp<boolean>(),
} as const;

/** The shell's own screens. */
export const shellRoutes = defineRoutes({
  Privacy: { swipeBack: false },
  Guide: { swipeBack: false },
  Advertisement: {},
  WebPage: { params: webPage },
  GoldCardWebpage: { params: webPage },
  ArticleWebView: {
    params: {
      /** The article's key on the server. */
      article: 'text!',
      /** Shown only if `useArticleTitle` is false. */
      title: 'text',
      useArticleTitle: 'flag',
      /** Makes the article ask for consent. On agreeing, this route replaces the article. */
      target: 'text',
      targetParams: 'targetParams',
    },
  },
  ImageView: {
    params: { images: json([{ url: 'text' }], '!'), active_index: 'number', context: 'text' },
  },
  NoNetwork: {},
  NoPage: {},
  // Embeds the web page screen, which reads its own parameters from this route.
  Sollan: { login: true, params: { ...webPage, url: 'text!' } },
});

declare module '../navigation/types' {
  interface Routes extends NamesOf<typeof shellRoutes> {}
}
