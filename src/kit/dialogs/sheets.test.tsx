import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { Text } from '../basics/Text';
import { KitHost } from '../host/KitHost';
import { CommentPopup } from './CommentPopup';
import { PopupModal } from './PopupModal';

test.each([
  { given: {}, shown: ['正文', '关闭'] },
  { given: { lists: [], hasClose: false }, shown: ['正文'] },
  { given: { lists: [{ key: 1, title: '运费', content: '包邮' }] }, shown: ['运费', '包邮', '关闭'] },
])('a sheet with $given shows $shown', ({ given, shown }) => {
  render(
    <PopupModal visible title="说明" onClose={() => {}} {...given}>
      <Text>正文</Text>
    </PopupModal>,
    { wrapper: KitHost },
  );
  const isShown = (text: string) => screen.queryByText(text) ?? screen.queryByLabelText(text);
  expect(['正文', '运费', '包邮', '关闭'].filter(isShown)).toEqual(shown);
});

test('a comment outlasts the closing of its sheet until it has been sent', () => {
  const returnInfo = vi.fn();
  const sheet = (visible: boolean) => (
    <CommentPopup visible={visible} commentatorName="黛玉" onClose={() => {}} returnInfo={returnInfo} />
  );
  const { rerender } = render(sheet(true), { wrapper: KitHost });
  const reopen = () => [false, true].forEach((visible) => rerender(sheet(visible)));
  fireEvent.input(screen.getByRole('textbox', { name: '回复 黛玉' }), { target: { value: '好书' } });
  reopen();
  expect(screen.getByText('2/500')).toBeTruthy();
  fireEvent.click(screen.getByRole('button', { name: '发送' }));
  expect(returnInfo.mock.calls).toEqual([['好书']]);
  reopen();
  expect(screen.getByText('0/500')).toBeTruthy();
});
