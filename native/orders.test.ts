/*
 * Runs orders and returns on the simulated phone from a link through the login to the final
 * screen, finding controls by their visible text or label. The first two tests also require that
 * the app logged no error. The third measures the layout instead.
 */
import { expect, test } from 'vitest';
import { startThroughLogin } from './phone';

test("on android a pickup code is shown, and an order's page opens", async () => {
  const phone = await startThroughLogin('android', '/buyer/order?activeTabIndex=2');
  await phone.tap('展示提货码');
  await phone.see('请出示核销码提货，核销成功后可直接提货');
  await phone.tap('关闭');
  await phone.tap('怪谈');
  await phone.see('订单总额');
  expect(phone.errors).toEqual([]);
});

test('on ios a return is applied for, and found among the requests', async () => {
  const phone = await startThroughLogin('ios', '/aftersalelist');
  await phone.tap('申请售后');
  // The amount counts as present once a view with this label holds digits and two decimals, such
  // as 12.50, so the form is not sent before that.
  await phone.until('amount', () =>
    phone
      .views()
      .some(
        ({ props }) =>
          /^\d+\.\d\d$/.test(String(props.text ?? '')) && props.accessibilityLabel === '退款金额',
      ),
  );
  await phone.type('请输入描述', '多买了一本');
  await phone.tap('提交');
  await phone.see('退货申请成功');
  await phone.tap('申请记录');
  await phone.tap('镜花缘');
  await phone.see('商家已同意，请寄回商品并填写物流单号');
  expect(phone.errors).toEqual([]);
});

test('the stars of a review leave no gap that takes no tap', async () => {
  const phone = await startThroughLogin('ios', '/buyer/order?activeTabIndex=4');
  await phone.tap('评价');
  // Both places are in screen coordinates. The third star's right edge may differ from the
  // fourth's left edge by less than 0.05.
  const [third, fourth] = [await phone.see('3分'), await phone.see('4分')].map(phone.mounting.placeOf);
  expect(third!.x + third!.width).toBeCloseTo(fourth!.x, 1);
});
