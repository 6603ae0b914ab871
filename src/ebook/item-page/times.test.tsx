/*
 * Checks how the page treats times that arrive as a number, digits in a string, date text or
 * nothing, both in an activity's countdown and in the release of a paid book. `draw` mounts a
 * component inside the store, dispatch, navigator and route contexts, with one fixed state and a
 * dispatch that does nothing. The tests then find the timer or the button by its role.
 */
import { cleanup, render, screen } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { expect, test } from 'vitest';
import { NavigatorContext, RouteContext } from '../../app/navigation/hooks';
import { DispatchContext } from '../../app/store/hooks';
import type { FullItem } from '../../item/records';
import { EbookItemBottom } from './BottomBar';
import { EbookItemInfo } from './PriceBlock';

const item = {
  fullItemDTO: { item: { id: 1, name: '简·爱', status: 1 }, skus: [{ id: 2, price: '1400' }] },
} as unknown as FullItem;
const loading = { effects: {}, failures: {} };
const user = { baseUser: { id: 5 }, userInfo: {} };
const state = {
  user,
  loading,
  common: {},
  item: { clockLead: 0, items: {} },
  cart: { carts: {}, cartCount: {} },
};

/**
 * Removes the previous tree first: the countdown test draws seven times, and the query for a
 * single timer throws if it finds several.
 */
function draw(content: ReactNode) {
  cleanup();
  render(
    <Provider store={createStore(() => state)}>
      <DispatchContext value={(async () => {}) as never}>
        <NavigatorContext value={{} as never}>
          <RouteContext value={{ routeName: 'Item', key: '1', params: { itemId: '1' } } as never}>
            {content}
          </RouteContext>
        </NavigatorContext>
      </DispatchContext>
    </Provider>,
  );
}

const HOUR_MS = 3_600_000;
/**
 * Writes a time as local date text. `toISOString` prints UTC, so the time is shifted by the zone
 * offset first: in UTC+8 the offset is -480 minutes, and subtracting it adds eight hours. The
 * slice drops the milliseconds and the `Z`.
 */
const dateText = (time: number) => {
  const date = new Date(time - new Date().getTimezoneOffset() * 60_000);
  return date.toISOString().slice(0, 19).replace('T', ' ');
};

test('an activity counts down to a time in any form, and not without one', () => {
  const shownFor = (expiredAt: unknown) => {
    const offer = { activity: { id: 1, code: 'simple', expiredAt } } as never;
    const activity = { kind: 'drop', phase: 'on' } as const;
    draw(<EbookItemInfo item={item} price={900} offer={offer} activity={activity} />);
    return screen.queryByRole('timer')?.textContent;
  };
  const end = Date.now() + 2.5 * HOUR_MS;
  // Two and a half hours show as 02 and 30, or as 02 and 29 once a moment has passed since `end`
  // was taken, so both are accepted.
  const runs = /^距直降结束：02\D*29|^距直降结束：02\D*30/;
  for (const time of [end, String(end), dateText(end)]) expect(shownFor(time)).toMatch(runs);
  for (const time of [undefined, null, '', '0']) expect(shownFor(time)).toBeUndefined();
});

test.each([
  [undefined, true],
  ['', true],
  ['0', true],
  [String(Date.now() + HOUR_MS), false],
])('a paid book that is released at %j can be read: %s', (downloadStartAt, isReadable) => {
  const paid = { ...item, paid: true, downloadStartAt } as unknown as FullItem;
  draw(<EbookItemBottom item={paid} price={1400} offer={{}} activity={undefined} />);
  const button = screen.getByRole('button', { name: '立即阅读' });
  // Comparing with `'true'` lets a button without the attribute count as readable.
  expect(button.getAttribute('aria-disabled') !== 'true').toBe(isReadable);
});
