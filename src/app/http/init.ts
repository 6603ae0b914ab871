import { networkDomain, schemes, type EnvId } from '../../base/environment';
import { signingSettings } from '../../base/settings';
import { isWeb } from '../../platform/flags';
import { native } from '../../platform/native';
import { ifAgreed } from '../tracking/consent';
import { agent } from './agent';
import { commonHeaders } from './headers';

let deviceId = '';
let environment: EnvId = 'production';

const playerAuthorisation = native('AuthRequestConfigureModule');
const setAuthRequestUrl = (url: string) => ifAgreed(() => playerAuthorisation.call('setAuthRequestUrl', url));
/** Sets the headers that the lesson players use to request a play authorisation. */
export const setAuthRequestHeader = (header: Record<string, string>) =>
  ifAgreed(() => playerAuthorisation.call('setAuthRequestHeader', header));

/** Points the agent, and the video player's authorisation, at an environment. */
export function initAgent(id: EnvId) {
  environment = id;
  const domain = networkDomain[id];
  const scheme = schemes[id];
  agent.init({
    domain,
    scheme,
    header: commonHeaders(deviceId),
    ...(!isWeb && { sign: false, ...signingSettings().credentials }),
  });
  // The player appends the video's id. It is an outside service, so this takes effect only after consent
  // (`setDeviceId`).
  setAuthRequestUrl(`${scheme}://${domain}/api/knowledge/vod/get-play-auth?videoId=`);
}

/** The id is known only after the shopper has agreed to the privacy policy; requests carry it from then on. */
export function setDeviceId(id: string) {
  deviceId = id;
  initAgent(environment);
}
