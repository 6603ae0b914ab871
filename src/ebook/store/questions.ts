import { useMemo } from 'react';
import { isAndroid } from '../../app/hub';
import { useDialogs } from '../../kit';
import { isNetworkConnected, isWifi } from '../../platform/network';

/** Two lines of a dialog. Android indents the second. */
export const twoLines = (first: string, second: string) =>
  `${first}\n${isAndroid ? '\u2003\u2003' : ''}${second}`;

/** What the reader's screens ask. */
export function useQuestions() {
  const dialogs = useDialogs();
  return useMemo(() => {
    /** Returns whether there is a network, and shows an alert if not. */
    function checkNetwork() {
      if (!isNetworkConnected()) dialogs.alert('', '未检查到网络，无法进行加载！');
      return isNetworkConnected();
    }
    return {
      confirm: dialogs.confirm,
      confirmUpdate: () => dialogs.confirm('', '资源已更新，需重新加载'),
      confirmPurchase: () =>
        dialogs.confirm('', twoLines('试读章节已结束，您可以购买', '完整版以继续阅读'), '立即购买'),
      checkNetwork,
      /** Whether a download may start: on mobile data the shopper is asked. */
      mayDownload: async (question: string) =>
        checkNetwork() && (isWifi() || (await dialogs.confirm('温馨提示', question))),
    };
  }, [dialogs]);
}
