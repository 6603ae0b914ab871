import JsBarcode from 'jsbarcode';
import { renderSVG } from 'uqr';
import type { Shopper } from './shopper';

/** Thirteen digits are drawn as an EAN-13, any other text as a QR code. */
export function drawingOf(code: string) {
  if (!/^\d{13}$/.test(code))
    return renderSVG(code, { border: 4 }).replace('<svg', '<svg width="400" height="400"');
  const drawn: { encodings?: { data: string }[] } = {};
  JsBarcode(drawn, code, { format: 'EAN13', flat: true });
  const bars = [...drawn.encodings!.map(({ data }) => data).join('')]
    .map((bit, at) => (bit === '1' ? `M${at + 15} 20h1v85h-1z` : ''))
    .join('');
  return `<svg xmlns="http://www.w3.org/2000/svg" width="500" height="500" viewBox="0 0 125 125"><path d="${bars}"/></svg>`;
}

export const pickFromAlbum = ({ pickFile }: Shopper, drawing: string) =>
  pickFile('相册', { name: 'code.svg', mimeType: 'image/svg+xml', buffer: Buffer.from(drawing) });

/** Previews only: shows a code to the camera, once the camera is running. */
export async function scan({ page, device }: Shopper, code: string) {
  await page.getByRole('main').locator('video').last().waitFor();
  await device.scan(code);
}
