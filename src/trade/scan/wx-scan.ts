/*
 * Opens WeChat's scanner after a short debounce and routes its answer. Barcodes and partner links
 * go to the caller's `onCode`, while the shop's own links navigate from here.
 */
import { dispatchStep, navigate, urlJump } from '../../app/hub';

import { setWechatConfig } from '../../app/wechat-sdk';
import { verifyChannelToken } from '../../base/channel-token';
import { Toast } from '../../kit';
import { classifyCode, withoutCodeType } from './codes';
import { sayUnknownCode } from './notices';

type OnCode = (barcode: string) => void;

const DEBOUNCE_MS = 200;

async function route(text: string, onCode: OnCode) {
  const code = classifyCode(text);
  if (code.kind === 'barcode' || code.kind === 'partner') return onCode(text);
  // A link whose token fails the check opens nothing; a link without a token skips the check.
  if (code.chtk && !(await verifyChannelToken(code.chtk))) return undefined;
  if (code.kind === 'store')
    return code.storeId ? navigate('ScanCart', { storeId: code.storeId }) : navigate('StoreSelect');
  return (await urlJump(code.url, true, dispatchStep)) ? undefined : sayUnknownCode();
}

async function scan(onCode: OnCode) {
  const wx = await setWechatConfig();
  wx.scanQRCode({
    needResult: 1,
    scanType: ['barCode', 'qrCode'],
    success: ({ resultStr }) => void route(withoutCodeType(resultStr), onCode),
  });
}

/**
 * Shared by every call: a second one within 200 ms cancels the first, so a double tap opens one
 * scanner.
 */
let timer: ReturnType<typeof setTimeout> | undefined;

/** Opens the shop's own links; every other code goes to `onCode`. */
export default function wxScan(onCode: OnCode) {
  clearTimeout(timer);
  // Covers failures up to opening the scanner; `route` runs later, in the scanner's callback.
  const open = () => scan(onCode).catch(() => Toast.info('扫一扫打开失败，请稍后重试'));
  timer = setTimeout(() => void open(), DEBOUNCE_MS);
}
