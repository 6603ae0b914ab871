import { useEffect } from 'react';
import { pickFiles } from '../../src/platform/browser/pick-files';
import type { PickerOptions } from '../../src/platform/contracts';
import type { Simulate } from '../device';

declare module '../device' {
  interface Controls {
    /** Simulates scanning this barcode or QR code text. */
    scan: string;
  }
}

interface CameraProps {
  onReadCode?: (event: { nativeEvent: { data: string } }) => void;
}

const camera: Simulate = (device) => {
  let code = '9787991111014';
  const watching = new Set<(code: string) => void>();

  /** The camera's picture is black; it reads what is typed in the panel. */
  function CodeCamera({ onReadCode }: CameraProps) {
    useEffect(() => {
      const read = (data: string) => onReadCode?.({ nativeEvent: { data } });
      watching.add(read);
      return () => void watching.delete(read);
    }, [onReadCode]);
    return <div style={{ position: 'absolute', inset: 0, background: '#111' }} />;
  }

  const choose = async (options: PickerOptions) => {
    const pictures = await pickFiles(options);
    return pictures.length > 0 ? pictures : [{ didCancel: true }];
  };
  return {
    views: { CodeCamera },
    modules: {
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
          callback(answer === cancel ? { didCancel: true } : await choose(options));
        },
        launchImageLibrary: async (options, callback) => callback((await choose(options))[0]!),
        scanImage: async () => ({ result: code }),
      },
    },
    controls: {
      scan: {
        row: '扫码',
        label: '对准镜头',
        text: code,
        run(next) {
          code = next;
          for (const read of watching) read(next);
        },
      },
    },
  };
};
export default camera;
