import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Toast, releasePage, shownToasts } from './Toast';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.runAllTimers();
  vi.useRealTimers();
});
const shown = () => [shownToasts().plain, shownToasts().rich?.text];

test('hiding takes the loading toast away and leaves the plain one its time', () => {
  Toast.loading('加载中', 0);
  Toast.info('已加入购物车');
  vi.advanceTimersByTime(1900);
  expect(shown()).toEqual(['已加入购物车', '加载中']);
  Toast.hide();
  expect(shown()).toEqual(['已加入购物车', undefined]);
  vi.advanceTimersByTime(200);
  expect(shown()).toEqual([undefined, undefined]);
});

test('no toast blocks the next page, and a late answer ends only its own', () => {
  const endFirst = Toast.loading('图片上传中', 0);
  releasePage();
  expect(shown()).toEqual([undefined, undefined]);
  const endSecond = Toast.loading('加载中', 0);
  expect(endFirst()).toBe(false);
  expect(shown()).toEqual([undefined, '加载中']);
  expect(endSecond()).toBe(true);
  Toast.success('已保存');
  releasePage();
  expect(shownToasts().rich).toMatchObject({ text: '已保存', mask: false });
});

test('each toast closes once, also when the next one takes its place', () => {
  const [first, second] = [vi.fn(), vi.fn()];
  Toast.fail('上传失败', 1, first);
  Toast.success('上传成功', 1, second);
  expect([first.mock.calls.length, second.mock.calls.length]).toEqual([1, 0]);
  vi.advanceTimersByTime(5000);
  expect([first.mock.calls.length, second.mock.calls.length]).toEqual([1, 1]);
  expect(shown()).toEqual([undefined, undefined]);
});
