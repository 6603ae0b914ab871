import { getUrlForUrlJump, getUrlParams, isWeb } from '../../app/hub';
import { keepChannelToken, verifyChannelToken } from '../../base/channel-token';

/**
 * Keeps the sales channel's token of a link that has one. A failure is silent: the link opens all the same.
 */
export async function checkChtk(link: string) {
  const target = getUrlForUrlJump(link);
  const { chtk } = getUrlParams(target ? target.truthUrl : '').params;
  if (!chtk || typeof chtk !== 'string') return;
  await (isWeb ? verifyChannelToken(chtk) : keepChannelToken(chtk)).catch(() => {});
}
