import { isAndroid } from '../../app/hub';
import { Modal } from '../../kit';
import { isNetworkConnected, isWifi } from '../../platform/network';

/** Two lines of a dialog. Android indents the second. */
export const twoLines = (first: string, second: string) =>
  `${first}\n${isAndroid ? '\u2003\u2003' : ''}${second}`;

/** Resolves with whether the shopper has agreed. */
export const confirm = (title: string, text: string, yes = '确定') =>
  new Promise<boolean>((answer) => {
    Modal.alert(title, text, [
      { text: '取消', onPress: () => answer(false) },
      { text: yes, onPress: () => answer(true) },
    ]);
  });

export const confirmUpdate = () => confirm('', '资源已更新，需重新加载');

export const confirmPurchase = () =>
  confirm('', twoLines('试读章节已结束，您可以购买', '完整版以继续阅读'), '立即购买');

/** Returns whether there is a network, and shows an alert if not. */
export function checkNetwork() {
  if (!isNetworkConnected()) Modal.alert('', '未检查到网络，无法进行加载！');
  return isNetworkConnected();
}

/** Whether a download may start: on mobile data the shopper is asked. */
export const mayDownload = async (question: string) =>
  checkNetwork() && (isWifi() || (await confirm('温馨提示', question)));
