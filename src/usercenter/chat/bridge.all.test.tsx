import { afterEach, expect, test, vi } from 'vitest';
import { Device, type Host } from '../../../preview/device';
import chatSimulation from '../../../preview/modules/chat';
import { eventually } from '../../../test/eventually';
import { Toast } from '../../kit';
import { NativeModules } from '../../platform/browser/modules';
import { isIOS, isWeb } from '../../platform/flags';
import { customerChat as chat } from './bridge';

const product = { title: '史记', url: '/items/1' };

afterEach(() => {
  delete NativeModules.QAVOUDeskClientSingleModule;
  vi.unstubAllGlobals();
});

test.runIf(!isWeb)(
  'a phone’s chat gets the item in its platform’s form, and counts what is unread',
  async () => {
    expect(await chat.getUnReadCount()).toBeUndefined();
    const device = new Device({} as Host, [chatSimulation]);
    NativeModules.QAVOUDeskClientSingleModule = device.modules['QAVOUDeskClientSingleModule']!;
    chat.setProductInfo(product);
    expect(JSON.parse(device.log[0]!.input)).toEqual(
      isIOS
        ? { productImageUrl: '', productTitle: '史记', productURL: '/items/1', productDetail: '' }
        : product,
    );
    expect(await chat.getUnReadCount()).toBe(1);
    chat.gotoChatPageWithGroupId('3', '8');
    expect(device.screen.question).toMatchObject({
      title: '在线客服（3组 8号）',
      text: expect.stringContaining('史记'),
    });
    chat.hidePanel();
    await eventually(() => expect(device.screen.question).toBeUndefined());

    NativeModules.QAVOUDeskClientSingleModule = { getUnReadCount: () => Promise.reject(new Error('down')) };
    expect(await chat.getUnReadCount()).toBe(0);
  },
);

test.runIf(!isWeb)('a chat that fails to open says so, once', async () => {
  const fail = () => Promise.reject(new Error('down'));
  NativeModules.QAVOUDeskClientSingleModule = { setCustomerInfo: fail, gotoChatPageDefault: fail };
  const toast = vi.spyOn(Toast, 'info').mockImplementation(() => {});
  chat.open({ id: 1 });
  await eventually(() => expect(toast.mock.calls).toEqual([['客服打开失败，请稍后重试']]));
  toast.mockRestore();
});

test.runIf(isWeb)('the site’s plugin gets item, group and number until the logout', () => {
  const ud = vi.fn();
  vi.stubGlobal('ud', ud);
  const lastConfig = () => ud.mock.calls.at(-2)![0];
  chat.setProductInfo(product);
  chat.setMobile('13800138000');
  chat.gotoChatPageWithGroupId('3', '8');
  expect(lastConfig()).toMatchObject({ product, mobile: '13800138000', group_id: '3', agent_id: '8' });
  chat.logoutUdeskUserAndSwitchToGuest();
  chat.setWebPcExtra({ mode: 'inner' });
  chat.gotoChatPageDefault();
  expect(Object.keys(lastConfig())).toEqual(['code', 'link', 'mode', 'customer']);

  vi.stubGlobal('__udeskApiInit', true);
  chat.open({ id: 7 });
  expect(lastConfig()).toEqual({ customer: expect.objectContaining({ web_token: '7' }) });
  chat.setCustomerInfo({ web_token: '7', im_user_key: 'key', timestamp: 5 });
  chat.gotoChatPageDefault();
  expect(lastConfig().customer).toMatchObject({ timestamp: 5, signature: expect.any(String) });
  chat.hidePanel();
  expect(ud).toHaveBeenLastCalledWith('hidePanel');
});
