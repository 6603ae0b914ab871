import type { useDialogs } from '../../kit';
import { isCellular } from '../../platform/network';

export const CELLULAR_PLAY_TEXT = '当前非WI-FI环境，继续播放会被运营商收取流量费用';

/**
 * Downloads at once, or on mobile data once the user has agreed. `download` is told whether they have: such a download
 * goes on whatever the network becomes.
 */
export async function confirmDownload(
  { confirm }: Pick<ReturnType<typeof useDialogs>, 'confirm'>,
  download: (hasAgreed: boolean) => void,
) {
  const isMetered = isCellular();
  const text = '当前非WI-FI环境，继续下载会被运营商收取流量费用';
  if (!isMetered || (await confirm('流量提醒', text, '下载'))) download(isMetered);
}
