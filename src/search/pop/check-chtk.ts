import { getUrlForUrlJump, getUrlParams, ignoreFailure, isWeb } from '../../app/hub';
import { keepChannelToken, verifyChannelToken } from '../../base/channel-token';

/** Stores a link's sales-channel token, if it has one. A failure is silent: the link opens anyway. */
export async function checkChtk(link: string) {
  const target = getUrlForUrlJump(link);
  const { chtk } = getUrlParams(target ? target.truthUrl : '').params;
  if (!chtk || typeof chtk !== 'string') return;
  // The link opens whether or not its channel token could be kept.
  await (isWeb ? verifyChannelToken(chtk) : keepChannelToken(chtk)).catch(ignoreFailure);
}
