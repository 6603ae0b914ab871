import { act, render, waitFor } from '@testing-library/react';
import { expect, onTestFinished, test } from 'vitest';
import { rem } from '../styles';
import { Iconfont, iconfontGlyphs } from './Iconfont';
import { Svg } from './Svg';
import { iconNamed } from './table';
import type { SvgProps } from './use-icon';

// Needs modules of its own (`.mock.test`): another test file may have loaded the later tables already.
test.each([
  ['yinpinkejindu9', 1316],
  ['shikan', 1820],
] as const)('%s of a later table has its room at once and its drawing soon', async (type, width) => {
  const { container } = render(<Svg type={type} size={30} />);
  const icon = container.querySelector('svg')!;
  const room = () => ['width', 'height'].map((side) => icon.getAttribute(side));
  expect([...room(), icon.children.length]).toEqual(['30', '30', 0]);
  await waitFor(() => expect(icon.children.length).toBeGreaterThan(1));
  expect([...room(), icon.getAttribute('viewBox')]).toEqual(['30', '30', `0 0 ${width} 1024`]);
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

test.each([
  [{}, 22, '#666666'],
  [{ size: 'lg', color: 'red' }, 36, 'red'],
  [{ size: 0, color: 'red', style: { color: 'blue' } }, 22, 'blue'],
] as const)('a glyph with %o', (given, size, color) => {
  const { container } = render(<Iconfont type="home" {...given} />);
  expect(container.querySelector('svg')!.getAttribute('width')).toBe(`${rem(size)}`);
  expect(container.querySelector('path')!.getAttribute('fill')).toBe(color);
});

test('a new glyph map replaces the whole former one, also for glyphs on screen', () => {
  onTestFinished(() => Iconfont.reloadResource(iconfontGlyphs));
  const { container } = render(
    <>
      <Iconfont type="home" />
      <Iconfont type="left" />
    </>,
  );
  const drawn = () => [...container.querySelectorAll('path')].map((path) => path.getAttribute('d'));
  expect(drawn()).toEqual([iconNamed('shouye')!.paths[0]!.d]);
  act(() => Iconfont.reloadResource({ left: '\uE600' }));
  expect(drawn()).toEqual([iconNamed('back')!.paths[0]!.d]);
});
