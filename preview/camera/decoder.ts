import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';
import wasm from 'zxing-wasm/reader/zxing_reader.wasm?url';
import type { Frame } from '../../src/platform/contracts';

// By default the library would fetch its WASM file from a public CDN.
prepareZXingModule({ overrides: { locateFile: () => wasm } });

const MAX_SIDE_PX = 1600;

/** Reads a barcode or QR code in a region of a picture. */
export async function decode(picture: CanvasImageSource, { x, y, width, height }: Frame) {
  const scale = Math.min(1, MAX_SIDE_PX / Math.max(width, height));
  const canvas = new OffscreenCanvas(Math.ceil(width * scale), Math.ceil(height * scale));
  const context = canvas.getContext('2d', { willReadFrequently: true })!;
  // Transparent pixels would be read as black.
  context.fillStyle = 'white';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.drawImage(picture, x, y, width, height, 0, 0, canvas.width, canvas.height);
  const pixels = context.getImageData(0, 0, canvas.width, canvas.height);
  const [code] = await readBarcodes(pixels, { maxNumberOfSymbols: 1 });
  return code?.text;
}
