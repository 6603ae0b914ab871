import { getUrlForUrlJump, getUrlParams } from '../../base/address';
import type { Link } from '../../kit';
import { isWeb } from '../../platform/flags';
import { addressOf, stepTo } from './address';
import { dispatchStep } from './commands';
import { openLink } from './links';
import { matchPath } from './routes';
import type { Params, ParamsArgument, RouteName } from './types';

/** A link to a screen, for the `link` of a `Pressable`, `Button` or `NavLine`. */
export const linkTo: <Name extends RouteName>(routeName: Name, ...params: ParamsArgument<Name>) => Link = (
  routeName: string,
  params?: Params,
) => ({
  href: isWeb ? addressOf({ routeName, params }) : undefined,
  open: () => dispatchStep({ type: 'Navigation/NAVIGATE', routeName, params }),
});

/** Outer links get no `href`: the browser would open it in a new tab without the server's safety check. */
function innerHref(url: string) {
  const target = getUrlForUrlJump(url);
  if (!target || !target.isInnerUrl) return undefined;
  const { path, params } = getUrlParams(target.truthUrl);
  const match = matchPath(path || 'index');
  return match && addressOf(stepTo(match, params));
}

const openUrl = (url: string) => void openLink(url, dispatchStep, { webPageOption: true });

/** A link to a URL from the server, or undefined for an empty one. `open` replaces the default `openLink`. */
export const linkToUrl = (
  url: string | null | undefined,
  open: (url: string) => void = openUrl,
): Link | undefined =>
  url ? { href: isWeb ? innerHref(url) : undefined, open: () => open(url) } : undefined;
