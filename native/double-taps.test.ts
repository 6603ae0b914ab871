import { expect, test } from 'vitest';
import { startPhone } from './phone';

test.each([
  { name: '微信好友', call: 'SocialShareModule.share', path: '/items/111101', before: '分享' },
  { name: '客服', call: 'QAVOUDeskClientSingleModule.gotoChatPageDefault', path: '/index' },
  { name: '头像', call: 'ImagePickerManager.showImagePicker', path: '/infosetting' },
  { name: '添加图片', call: 'ImagePickerManager.showImagePicker', path: '/feedback' },
  {
    name: '消息通知',
    call: 'RNCommonNvModule.openSystemNoticeView',
    path: '/pushsetting',
    on: 'android' as const,
  },
  { name: '相册', call: 'ImagePickerManager.launchImageLibrary', path: '/scan' },
])(
  'a double tap on $name opens what lies behind it once',
  async ({ name, call, path, before, on = 'ios' as const }) => {
    const phone = await startPhone(on, { openedBy: `daverezoda://${path}`, signedIn: true });
    const calls = () => phone.device.log.filter((entry) => entry.name === call);
    if (before) await phone.tap(before);
    await phone.tap(name, { twice: true });
    await phone.until(call, () => calls().length > 0);
    expect(calls()).toHaveLength(1);
  },
);
