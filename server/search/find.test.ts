import { expect, test } from 'vitest';
import { find } from './find';

test('a title in 《》 is found, and highlighted in the results', () => {
  const { entities } = find({ keyword: '《我是猫》' }, () => true);
  expect(entities.data[0]?.name).toBe('<em>我是猫</em>');
  expect(find({ keyword: '《》' }, () => true).entities.data).toEqual([]);
});
