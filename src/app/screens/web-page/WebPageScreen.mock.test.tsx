import { render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { theme } from '../../../kit';
import WebPageScreen from './WebPageScreen';

vi.mock('../../navigation/hooks', () => ({
  useRoute: () => ({ routeName: 'WebPage', params: { title: '帮助' } }),
  useNavigation: () => ({}),
  useBackKey() {},
}));
vi.mock('./use-access', () => ({ useAccess: () => ({ access: 'checking' }) }));

test.each([
  [{}, theme.brand_primary],
  [{ colorBack: '#010203' }, '#010203'],
])('with %j the back button is drawn in %s', (given, color) => {
  render(<WebPageScreen uri="https://a.cn" {...given} />);
  expect(screen.getByRole('button', { name: '返回' }).innerHTML).toContain(color);
});
