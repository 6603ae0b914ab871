import type { PickedPicture, PickerOptions } from '../device-image-picker';

let lastInput: HTMLInputElement | undefined;

const chooseFiles = (multiple: boolean) =>
  new Promise<File[]>((resolve) => {
    const input = document.createElement('input');
    input.type = 'file';
    // Listing more formats would stop iPhones from converting their photos to JPEG.
    input.accept = 'image/*';
    input.multiple = multiple;
    input.hidden = true;
    const finish = () => {
      resolve([...(input.files ?? [])]);
      input.remove();
    };
    input.addEventListener('change', finish);
    input.addEventListener('cancel', finish);
    // Older browsers fire no `cancel` event, so the previous input may still be in the document.
    lastInput?.remove();
    lastInput = input;
    // iPhones may never send `change` to an input that isn't in the document.
    document.body.append(input);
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

async function shrink(picture: HTMLImageElement, type: string, scale: number, quality: number) {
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

const loadPicture = (uri: string) =>
  new Promise<HTMLImageElement | undefined>((resolve) => {
    const picture = new Image();
    picture.addEventListener('load', () => resolve(picture));
    picture.addEventListener('error', () => resolve(undefined));
    picture.src = uri;
  });

async function readPicture(file: File, options: PickerOptions): Promise<PickedPicture> {
  const { maxWidth = Infinity, maxHeight = Infinity, quality = 1 } = options;
  const known = { uri: URL.createObjectURL(file), fileName: file.name, originalfileSize: file.size };
  // SVG is refused: it would load, but isn't a photo and can contain scripts.
  const picture = file.type.includes('svg') ? undefined : await loadPicture(known.uri);
  // The browser can't read this picture. Returned without dimensions, it is rejected later as invalid.
  if (!picture) return { ...known, fileSize: file.size };
  const { width, height } = picture;
  const scale = Math.min(1, maxWidth / width, maxHeight / height);
  const smaller = scale < 1 || quality < 1 ? await shrink(picture, file.type, scale, quality) : undefined;
  const result = smaller ?? { blob: file, width, height };
  return {
    ...known,
    fileSize: result.blob.size,
    width: result.width,
    height: result.height,
    data: await readBase64(result.blob),
  };
}

/** Opens the browser's file dialog. Must be called synchronously in a tap handler, or browsers block it. */
export async function pickFiles(options: PickerOptions): Promise<PickedPicture[]> {
  const files = await chooseFiles(Boolean(options.multiple));
  return Promise.all(files.map((file) => readPicture(file, options)));
}
