import { render } from '@testing-library/react';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { expect, test } from 'vitest';
import { formatDate } from '../../base/time';
import type { Choice } from '../cache';
import type { FullItem } from '../records';
import { PriceLine } from './PriceLine';

const inTwoDays = Date.now() + 2 * 86_400_000 + 5000;

test.each([
  ['a number', inTwoDays, /距直降结束：2天/],
  ['a number as a text', String(inTwoDays), /距直降结束：2天/],
  ['a date', formatDate(inTwoDays), /距直降结束：2天/],
  ['an empty text', '', /^直降价¥8.00$/],
  ['nothing', null, /^直降价¥8.00$/],
])('a reduced price counts down to an end that comes as %s', (_kind, expiredAt, text) => {
  const item = { fullItemDTO: { item: { id: 1, lowPrice: 1000 } } } as FullItem;
  const activity = { id: 1, code: 'simple', startAt: '', expiredAt };
  const choice = { activityForSku: { activity, activityPrice: 800 } } as Choice;
  const store = createStore(() => ({ item: { clockLead: 0 } }));
  const { container } = render(
    <Provider store={store}>
      <PriceLine item={item} choice={choice} onRules={() => {}} />
    </Provider>,
  );
  expect(container.textContent).toMatch(text);
});
