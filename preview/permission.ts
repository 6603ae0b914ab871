import type { Device } from './device';

const purposes: Record<string, string> = {
  CAMERA: '拍摄照片和录制视频',
  READ_EXTERNAL_STORAGE: '访问设备上的照片和文件',
  WRITE_EXTERNAL_STORAGE: '访问设备上的照片和文件',
  READ_MEDIA_IMAGES: '访问设备上的照片',
  ACCESS_FINE_LOCATION: '获取此设备的位置信息',
  ACCESS_COARSE_LOCATION: '获取此设备的位置信息',
  RECORD_AUDIO: '录制音频',
  POST_NOTIFICATIONS: '向您发送通知',
};
const allow = '允许';

/** The user's answers so far, by the permission's short name. */
const answers = (device: Device) => device.keep<Record<string, 'granted' | 'denied'>>('permissions', {});

export const isGranted = (device: Device, name: string) => answers(device).get()[name] === 'granted';

/** Android 13 and later refuse it without asking. */
const isRefused = ({ platform }: Device, name: string) =>
  platform === 'android' && name === 'WRITE_EXTERNAL_STORAGE';

/** Shows the system's permission dialog, unless the user has already answered it. */
export async function requestPermission(device: Device, name: string) {
  if (isRefused(device, name)) return 'never_ask_again';
  const known = answers(device);
  if (known.get()[name]) return known.get()[name] === 'granted' ? 'granted' : 'never_ask_again';
  const answer = await device.ask({
    title: `要允许“Norvel书店”${purposes[name] ?? name}吗？`,
    answers: [allow, '拒绝'],
  });
  const result = answer === allow ? 'granted' : 'denied';
  known.set({ ...known.get(), [name]: result });
  return result;
}
