import { render, waitFor } from '@testing-library/react';
import { expect, test } from 'vitest';
import { Svg } from './Svg';
import type { SvgProps } from './use-icon';

test('an icon of a later table has its room at once and its drawing soon', async () => {
  const { container } = render(<Svg type="yinpinkejindu9" size={30} />);
  const icon = container.querySelector('svg')!;
  const room = () => ['width', 'height'].map((side) => icon.getAttribute(side));
  expect([...room(), icon.children.length]).toEqual(['30', '30', 0]);
  await waitFor(() => expect(icon.children.length).toBeGreaterThan(1));
  expect([...room(), icon.getAttribute('viewBox')]).toEqual(['30', '30', '0 0 1316 1024']);
});

test.each<[Partial<SvgProps>, number, number]>([
  [{}, 22, 22],
  [{ size: 'lg' }, 36, 36],
  [{ size: 0 }, 22, 22],
  [{ width: 26 }, 26, 26],
  [{ height: 16 }, 22, 16],
  [{ width: 20, size: 'lg' }, 20, 20],
])('an icon with %o', (size, width, height) => {
  const { container } = render(<Svg type="back" {...size} />);
  const icon = container.querySelector('svg')!;
  expect([icon.getAttribute('width'), icon.getAttribute('height')]).toEqual([`${width}`, `${height}`]);
});
