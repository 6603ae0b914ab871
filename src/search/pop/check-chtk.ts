import { getUrlForUrlJump, getUrlParams, isWeb } from '../../app/hub';
import { keepChannelToken } from '../../base/channel-token';

/**
 * Keeps the sales channel's token of a link that has one. On the mobile site the server sets the cookie. A
 * failure is silent: the link opens all the same.
 */
export async function checkChtk(link: string) {
  const target = getUrlForUrlJump(link);
  const { chtk } = getUrlParams(target ? target.truthUrl : '').params;
  if (!chtk || typeof chtk !== 'string') return;
  const kept = isWeb
    ? fetch(`/api/item/channel/verify?chtk=${encodeURIComponent(chtk)}`, { keepalive: true })
    : keepChannelToken(chtk);
  await kept.catch(() => {});
}
