import { getUrlForUrlJump, getUrlParams, sllnReg } from '../../app/hub';

/** Classifies scanned texts. */
export type Code = { /** The sales channel's token. */ chtk?: string } & (
  | { kind: 'store'; storeId?: string }
  | { kind: 'inner'; url: string }
  | { kind: 'partner' }
  /** Anything else, including external links: looked up as a barcode, never opened. */
  | { kind: 'barcode' }
);

const textIn = (value: unknown) => (typeof value === 'string' && value) || undefined;

export function classifyCode(text: string): Code {
  const link = getUrlForUrlJump(text);
  if (!link) return { kind: 'barcode' };
  const { path, params } = getUrlParams(link.truthUrl);
  const chtk = textIn(params.chtk);
  if (!link.isInnerUrl) return { kind: sllnReg.test(link.truthUrl) ? 'partner' : 'barcode', chtk };
  if (!/^scancart\/?$/i.test(path ?? '')) return { kind: 'inner', url: link.truthUrl, chtk };
  return { kind: 'store', storeId: textIn(params.storeId) ?? textIn(params.storeid), chtk };
}

const barcodeType =
  /^(?:EAN_(?:8|13)|UPC_(?:A|E|EAN_EXTENSION)|CODE_(?:25|39|93|128)|CODABAR|ITF|RSS_(?:14|EXPANDED)),(?=.)/;

/** WeChat prefixes a barcode with its type and a comma. A QR text may contain commas of its own. */
export const withoutCodeType = (resultStr: string) => resultStr.replace(barcodeType, '');
