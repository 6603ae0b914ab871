import JsBarcode from 'jsbarcode';
import { Refusal } from '../core/answer';

const QUIET_BARS = 10;

/** Draws a Code 128 barcode. The app splits the response at commas, so the SVG must contain none. */
export function barcodeOf(code: string): string {
  if (!/^[\w-]{1,32}$/.test(code)) throw new Refusal(400, '核销码有误');
  const drawn: { encodings?: { data: string }[] } = {};
  JsBarcode(drawn, code, { format: 'CODE128' });
  const bars = drawn.encodings!.map(({ data }) => data).join('');
  const path = [...bars.matchAll(/1+/g)]
    .map(({ 0: { length }, index }) => `M${index + QUIET_BARS} 0h${length}v1h-${length}z`)
    .join('');
  return `<svg role="img" aria-label="核销码${code}" width="100%" height="80" viewBox="0 0 ${bars.length + 2 * QUIET_BARS} 1" preserveAspectRatio="none" shape-rendering="crispEdges"><path d="${path}"/></svg>`;
}
