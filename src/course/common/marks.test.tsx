import { render } from '@testing-library/react';
import { expect, test } from 'vitest';
import { Duration, Tag } from './marks';

test.each([
  ['a preset tag', () => <Tag type="downloading" />, '正在下载...'],
  ['a named tag of a preset', () => <Tag type="downloading" name="等待中" />, '等待中'],
  ['seconds', () => <Duration value={7500} />, '125:00'],
  ['another unit', () => <Duration value={65} unit="minute" />, ''],
])('the text of %s', (_, draw, text) => expect(render(draw()).container.textContent).toBe(text));
