import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';
import wasm from 'zxing-wasm/reader/zxing_reader.wasm?url';
import type { Frame } from '../../src/platform/contracts';

// Left to itself, the library would fetch its code from a public CDN.
prepareZXingModule({ overrides: { locateFile: () => wasm } });

const MAX_SIDE_PX = 1600;

/** The text of a barcode or QR code in that part of a picture. */
export async function decode(picture: CanvasImageSource, { x, y, width, height }: Frame) {
  const scale = Math.min(1, MAX_SIDE_PX / Math.max(width, height));
  const canvas = new OffscreenCanvas(Math.ceil(width * scale), Math.ceil(height * scale));
  const pen = canvas.getContext('2d', { willReadFrequently: true })!;
  // What is transparent would be read as black.
  pen.fillStyle = 'white';
  pen.fillRect(0, 0, canvas.width, canvas.height);
  pen.drawImage(picture, x, y, width, height, 0, 0, canvas.width, canvas.height);
  const pixels = pen.getImageData(0, 0, canvas.width, canvas.height);
  const [code] = await readBarcodes(pixels, { maxNumberOfSymbols: 1 });
  return code?.text;
}
