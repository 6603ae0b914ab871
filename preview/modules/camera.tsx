/*
 * Simulates the phone's camera and picture picker. Mounted camera views register their readers
 * through watchPanel, and the panel's scan control hands its text to each registered reader, so no
 * real barcode is needed. Pictures take another path: the picker methods open the browser's file
 * picker, and scanImage runs the decoder on one image.
 */
import { pickFiles } from '../../src/platform/browser/pick-files';
import type { CodeCameraProps, PickerOptions } from '../../src/platform/contracts';
import { CameraView } from '../camera/CameraView';
import type { Simulate } from '../device';
import { requestPermission } from '../permission';

declare module '../device' {
  interface Controls {
    /** Simulates scanning this barcode or QR code text. */
    scan: string;
  }
}

async function scanImage(path: string) {
  // decode() settles once the pixels are ready or the load has failed, so width and height are
  // real by the time they set the search area. A picture that fails to load ends in the same error
  // as one without a code.
  const picture = new Image();
  picture.src = path;
  const isPicture = await picture.decode().then(
    () => true,
    () => false,
  );
  const { decode } = await import('../camera/decoder');
  const result =
    isPicture && (await decode(picture, { x: 0, y: 0, width: picture.width, height: picture.height }));
  if (!result) throw new Error("can't get result");
  return { result };
}

const camera: Simulate = (device) => {
  const watching = new Set<(code: string) => void>();
  // Returns the function that unregisters the reader; a view that doesn't call it on unmount keeps
  // receiving codes.
  const watchPanel = (read: (code: string) => void) => {
    watching.add(read);
    return () => void watching.delete(read);
  };
  const CodeCamera = (props: CodeCameraProps) => <CameraView {...props} watchPanel={watchPanel} />;

  // An empty selection becomes one didCancel entry, so launchImageLibrary can take the first
  // element without a check.
  const choose = async (options: PickerOptions) => {
    const pictures = await pickFiles(options);
    return pictures.length > 0 ? pictures : [{ didCancel: true }];
  };
  return {
    views: { CodeCamera },
    modules: {
      CodeCameraManager: {
        checkDeviceAuthorizationStatus: async () => (await requestPermission(device, 'CAMERA')) === 'granted',
      },
      ImagePickerManager: {
        async showImagePicker(options, callback) {
          const cancel = options.cancelButtonTitle ?? '取消';
          const answer = await device.ask({
            title: options.title ?? '选择图片',
            answers: [
              options.takePhotoButtonTitle ?? '拍照',
              options.chooseFromLibraryButtonTitle ?? '从相册选择',
              cancel,
            ],
          });
          // Compares with the label actually shown, so a caller's own cancel title works too. Both
          // other answers open the same file picker.
          callback(answer === cancel ? { didCancel: true } : await choose(options));
        },
        launchImageLibrary: async (options, callback) => callback((await choose(options))[0]!),
        scanImage,
      },
    },
    controls: {
      scan: {
        row: '扫码',
        label: '对准镜头',
        text: '9787991111014',
        run(next) {
          for (const read of watching) read(next);
        },
      },
    },
  };
};
export default camera;
