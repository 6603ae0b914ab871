import type { PickedPicture, PickerOptions } from '../device-image-picker';

const chooseFiles = (multiple: boolean) =>
  new Promise<File[]>((resolve) => {
    const input = document.createElement('input');
    input.type = 'file';
    // Naming further formats would keep iPhones from handing over their photos as JPEG.
    input.accept = 'image/*';
    input.multiple = multiple;
    input.addEventListener('change', () => resolve([...(input.files ?? [])]));
    input.addEventListener('cancel', () => resolve([]));
    input.click();
  });

const readBase64 = (blob: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.addEventListener('load', () => resolve(String(reader.result).split(',')[1] ?? ''));
    reader.addEventListener('error', () => reject(reader.error));
    reader.readAsDataURL(blob);
  });

// A canvas at full quality writes files several times the size of the photo itself.
const MAX_JPEG_QUALITY = 0.92;

async function shrink(picture: ImageBitmap, type: string, scale: number, quality: number) {
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(picture.width * scale);
  canvas.height = Math.round(picture.height * scale);
  canvas.getContext('2d')?.drawImage(picture, 0, 0, canvas.width, canvas.height);
  const kept = type === 'image/png' ? type : 'image/jpeg';
  const blob = await new Promise<Blob | null>((resolve) => {
    canvas.toBlob(resolve, kept, Math.min(quality, MAX_JPEG_QUALITY));
  });
  return blob && { blob, width: canvas.width, height: canvas.height };
}

async function readPicture(file: File, options: PickerOptions): Promise<PickedPicture> {
  const { maxWidth = Infinity, maxHeight = Infinity, quality = 1 } = options;
  const known = { uri: URL.createObjectURL(file), fileName: file.name, originalfileSize: file.size };
  const picture = await createImageBitmap(file).catch(() => undefined);
  // Not a picture that this browser can read: without a size it is refused like any other broken one.
  if (!picture) return { ...known, fileSize: file.size };
  const { width, height } = picture;
  const scale = Math.min(1, maxWidth / width, maxHeight / height);
  const smaller = scale < 1 || quality < 1 ? await shrink(picture, file.type, scale, quality) : undefined;
  picture.close();
  const result = smaller ?? { blob: file, width, height };
  return {
    ...known,
    fileSize: result.blob.size,
    width: result.width,
    height: result.height,
    data: await readBase64(result.blob),
  };
}

/** The browser's own file dialog. Has to run in the tap itself, or browsers won't open it. */
export async function pickFiles(options: PickerOptions): Promise<PickedPicture[]> {
  const files = await chooseFiles(Boolean(options.multiple));
  return Promise.all(files.map((file) => readPicture(file, options)));
}
