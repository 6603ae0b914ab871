/*
 * Draws the coupon page, the point and sign-in parts and the gift card over a fixed state, and
 * checks what they show, dispatch and navigate to. `draw` supplies the providers, `dispatch` and
 * `step` record calls without carrying them out, and `tap` and `sent` press a control and read the
 * record. As the state never changes, a test sees what a component asks for, not what a reducer
 * would make of it.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Suspense, type ReactNode } from 'react';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Part, DynamicModules } from '../app/hub';
import { setTopLevelNavigator } from '../app/navigation/commands';
import { NavigatorContext, RouteContext } from '../app/navigation/hooks';
import { DispatchContext } from '../app/store/hooks';
import { KitHost } from '../kit';
import { BaseShoppingCard } from './gift-cards/BaseShoppingCard';
import { getMarkingMap } from './member/Calendar';
import MemberSignScreen from './member/MemberSignScreen';
import { pointOptions } from './member/PointExchange';
import UseCouponsScreen from './picker/UseCouponsScreen';
import { parts } from './registry';

// Parts that are registered but not yet on any page, so no journey covers them.

DynamicModules.registerModules(parts);
// Loaded before the tests run, so that none of them has to wait for a lazy import.
for (const name of [
  'PointExchange',
  'MemberDailySignBtn',
  'UserCenterMember',
  'UserCenterMemberLevel',
  'UserCenterMemberPoint',
] as const)
  await DynamicModules.loadModule(name);

/**
 * The copies share activity id 7 and differ by benefit id, so a row is ticked correctly only if
 * both ids are compared.
 */
const coupon = (benefitId: number, desc: string) => ({
  benefitId,
  activity: { id: 7, desc },
  display: { details: { discount: '500' } },
});
/**
 * `memberInfo` has 12 points while `memberProfile` has none, so the pill shows a number and the
 * points widget a dash.
 */
const state = {
  user: { userInfo: { id: 1001 } },
  member: {
    isSigned: false,
    monthSignedList: [],
    signNote: {},
    memberInfo: { levelName: '举人', point: 12 },
    memberProfile: { memberLevel: { name: '秀才' } },
  },
  cart: {
    preOrder: {
      couponInfo: {
        availableList: [coupon(1, '甲'), coupon(2, '乙')],
        unavailableList: [{ ...coupon(3, '丙'), errorMsg: '还差1元' }],
      },
    },
  },
};
/**
 * Resolves with true, which for `member/dailySign` means that the check-in was accepted.
 */
const dispatch = vi.fn(async (_action: { type: string }): Promise<unknown> => true);
/**
 * Records navigation from both routes: the top-level navigator and the context in `draw`.
 */
const step = vi.fn();
setTopLevelNavigator({ dispatch: step, watchPlace: () => () => false });

const draw = (content: ReactNode, params = {}) =>
  render(
    <Provider store={createStore(() => state)}>
      <DispatchContext value={dispatch as never}>
        <NavigatorContext value={{ dispatchFrom: (_key: string, action: object) => step(action) } as never}>
          <RouteContext value={{ key: '1', routeName: 'UseCoupons', params }}>
            <KitHost>
              <Suspense>{content}</Suspense>
            </KitHost>
          </RouteContext>
        </NavigatorContext>
      </DispatchContext>
    </Provider>,
  );
/**
 * The async `act` lets the promises and redraws that follow a click settle before the next line
 * reads the screen.
 */
const tap = (name: string | RegExp) => act(async () => void fireEvent.click(screen.getByLabelText(name)));
/**
 * `dispatch` takes a single argument, so flattening the calls gives a plain list of actions.
 */
const sent = (type: string) => dispatch.mock.calls.flat().filter((action) => action.type === type);

// Clears the recorded calls but keeps the implementations, so `dispatch` still resolves with true.
beforeEach(() => void vi.clearAllMocks());
// Runs after every test, so a failure under fake timers can't leave the clock frozen for the next
// one.
afterEach(() => void vi.useRealTimers());

test('the coupon page of the checkout ticks one coupon or none, and applies that on leaving', async () => {
  draw(<UseCouponsScreen />, { currentPromotionId: 7, benefitId: 1 });
  const ticks = () => screen.queryAllByRole('checkbox').map((box) => box.getAttribute('aria-checked'));
  expect(ticks()).toEqual(['true', 'false']);
  await tap(/^乙，/);
  expect(ticks()).toEqual(['false', 'true']);
  // Applies 7 and 2. The recorded navigation doesn't remove the page, so the test can carry on
  // with it.
  await tap('返回');
  // A second tap on the ticked coupon clears it, which is why the next confirmation sends -1
  // twice.
  await tap(/^乙，/);
  await tap('未满足要求');
  // Coupons that don't qualify have no checkbox, hence the empty list beside the one reason shown.
  expect([ticks(), screen.getAllByText('还差1元').length]).toEqual([[], 1]);
  await tap('确认');
  expect(sent('cart/refreshPreOrderPromotion')).toMatchObject([
    { payload: { platformActivityId: 7, benefitId: 2 } },
    { payload: { platformActivityId: -1, benefitId: -1 } },
  ]);
  expect(step).toHaveBeenLastCalledWith({ type: 'Navigation/BACK' });
});

// The upper limit needn't be an option itself: steps of 100 up to 450 end at 400. A minimum of 500
// is still offered above a limit of 300, and a step of 0 leaves only the minimum beside 0.
test.each([
  [100, 100, 450, [0, 100, 200, 300, 400]],
  [500, 100, 300, [0, 500]],
  [100, 0, 300, [0, 100]],
])('points from %i in steps of %i up to %i', (minExchangeValue, exchangeUnit, maxExchangeValue, options) =>
  expect(pointOptions({ available: true, minExchangeValue, exchangeUnit, maxExchangeValue })).toEqual(
    options,
  ),
);

test('the points line hands over the choice, and opens its rules even without their text', async () => {
  const onChange = vi.fn();
  const terms = { available: true, minExchangeValue: 100, exchangeUnit: 100, maxExchangeValue: 300 };
  draw(<Part name="PointExchange" {...terms} chosenIntegral={100} deductAmount={1250} onChange={onChange} />);
  // The amount is passed in fen, so 1250 reads as 12.50.
  screen.getByText('积分，抵扣¥12.50元');
  await tap('使用100积分');
  await tap('确定');
  // Confirming without another pick hands over the 100 that was already chosen, and does so once.
  expect(onChange.mock.calls).toEqual([[100]]);
  // For this one call the article can't be loaded; the dialog has to open all the same.
  dispatch.mockResolvedValueOnce(null);
  await tap('积分说明');
  screen.getByText('知道了');
});

test('the small widgets show the standing and lead to the points', async () => {
  draw(
    <>
      <Part name="UserCenterMember" />
      <Part name="UserCenterMemberLevel" />
      <Part name="UserCenterMemberPoint" />
    </>,
  );
  screen.getByText('秀才');
  // `\s+` also matches the two no-break spaces between level and points.
  await tap(/举人\s+12积分/);
  await tap('积分，-');
  expect(step.mock.calls.map(([{ routeName }]) => routeName)).toEqual(['MemberPoint', 'MemberPoint']);
});

test('the sign button asks for the month again just after midnight, signs in and opens the calendar', async () => {
  // Months count from 0, so this is 14 May, twenty minutes before midnight.
  vi.useFakeTimers({ now: new Date(2026, 4, 14, 23, 40) });
  draw(<Part name="MemberDailySignBtn" />);
  // Stops at 00:00:01, where there is still only one request. The second goes out within the
  // following second.
  await act(() => vi.advanceTimersByTimeAsync(20 * 60_000 + 1000));
  expect(sent('member/getMonthSignList')).toHaveLength(1);
  await act(() => vi.advanceTimersByTimeAsync(1000));
  expect(sent('member/getMonthSignList')).toHaveLength(2);
  await tap('签到');
  screen.getByText('签到成功');
  expect(sent('member/dailySign')).toMatchObject([{ payload: { userId: 1001 } }]);
  expect(step).toHaveBeenLastCalledWith(expect.objectContaining({ routeName: 'MemberSign' }));
});

test('the calendar marks the days of this month up to today', () => {
  // With 2 May as today, the April day and 9 May get no entry. 1 May has passed without a sign-in
  // and is marked; 2 May is signed, and selected as today.
  expect(getMarkingMap(['2026-04-20', '2026-05-02', '2026-05-09'], new Date(2026, 4, 2))).toEqual({
    '2026-05-01': { marked: true, signed: false, selected: false },
    '2026-05-02': { marked: false, signed: true, selected: true },
  });
});

test('the sign page shows the designed head that its host names', async () => {
  // A minimal part that prints its path, so the test can read which design the screen asked for.
  DynamicModules.registerModules({
    DesignPart: async () => ({ default: ({ path }: { path: string }) => <p>{path}</p> }),
  });
  await DynamicModules.loadModule('DesignPart');
  draw(<MemberSignScreen designPartPath="/activity/new-year" />);
  expect(screen.getByText(/^\/activity/).textContent).toBe('/activity/new-year');
});

const card = { id: 4, resourceId: '8800', faceValue: 5000, balance: 1200 };

// Each row names a render prop and the pieces that stay when it is given. A piece missing from the
// row is one that the prop replaces: `renderTop` takes the place of the card number.
test.each([
  ['renderTop', ['余额', '查看使用详情', '有效期']],
  ['renderCenter', ['卡号', '有效期']],
  ['renderCenterRight', ['卡号', '余额', '有效期']],
  ['renderBottom', ['卡号', '余额', '查看使用详情']],
])("%s leaves %j of a gift card's face", (input, left) => {
  // The computed key passes just one render prop for each row.
  const { container } = draw(<BaseShoppingCard card={card} {...{ [input]: () => <p>自选</p> }} />);
  const pieces = ['卡号', '余额', '查看使用详情', '有效期', '自选'];
  // Filtering keeps the order of `pieces`, so the lists in the table have to follow that order
  // too.
  expect(pieces.filter((piece) => container.textContent.includes(piece))).toEqual([...left, '自选']);
});

test("a gift card's host takes the tap on its usage", async () => {
  const onCenterRightPress = vi.fn();
  draw(<BaseShoppingCard card={card} onCenterRightPress={onCenterRightPress} />);
  await tap('查看使用详情');
  // The handler receives the card's id, 4, and the empty second list shows that no navigation
  // happens besides.
  expect([onCenterRightPress.mock.calls, step.mock.calls]).toEqual([[[4]], []]);
});
