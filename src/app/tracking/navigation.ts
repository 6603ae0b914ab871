/*
 * Compares the router state before and after each action and turns the difference into page views,
 * stays and counting events. The middleware passes the action on first and then reports under
 * `ifAgreed` and `safely`, so the reducers have finished by then. `trackStep` ends the stay on the
 * old page before it starts the view of the next. Two module variables carry the state between
 * actions: whether the first view is scheduled, and when the latest view began.
 */
import type { Middleware } from 'redux';
import { lastOf } from '../../base/arrays';
import { native } from '../../platform/native';
import { addressOf } from '../navigation/address';
import { getCurrentScreen } from '../navigation/state';
import type { NavigationState } from '../navigation/types';
import { ifAgreed } from './consent';
import { safely, trackAnalyticsEvent, trackEvent, type CountingEvent } from './events';

const tabClicks: Record<string, { eventId: string; label: string }> = {
  '/index': { eventId: 'homeTab_index', label: '首页' },
  '/category': { eventId: 'homeTab_category', label: '分类' },
  '/indexCart': { eventId: 'homeTab_indexCart', label: '购物车' },
  '/buyer': { eventId: 'homeTab_buyer', label: '我' },
};
/** The existing reports use this category name with a leading backspace character. */
const PAYMENT = '\b支付页';

/**
 * Cuts off the query, because the pages are compared as plain paths.
 */
const pagePath = (state: NavigationState) => addressOf(getCurrentScreen(state)).split('?')[0]!;

function afterPayment(next: string): CountingEvent['labels'] {
  if (next === '/buyer/order-detail') return { toOrderDetail: 1 };
  return next.startsWith('/items/') ? { toItemRecommended: 1 } : { toContinueShopping: 1 };
}

/** The events to count for a navigation from one page to the next. */
export function stepEvents(page: string, next: string, mark: unknown): CountingEvent[] {
  const events: CountingEvent[] = [];
  // Both pages must be tabs: '/index' to '/buyer' counts, '/items/7' to '/buyer' doesn't.
  if (tabClicks[page] && tabClicks[next])
    events.push({ category: '底部导航', action: '点击', value: 1, ...tabClicks[next] });
  if (typeof mark === 'string' && mark) {
    // A mark that is just an id leaves category and action empty, and `trackEvent` ignores such an
    // event.
    const [eventId, category = '', action = '', label] = mark.split('|');
    events.push({ eventId, category, action, label, value: 1 });
  }
  if (page === '/payresult')
    events.push({
      eventId: 'reportJumpAfterPaySuccess',
      category: PAYMENT,
      action: '支付完成后跳转',
      labels: afterPayment(next),
    });
  if ((page === '/indexCart' || page === '/buyer/cart') && next === '/preorder')
    events.push({ eventId: 'goPreOrder', category: '购物车', action: '去结算' });
  if (next === '/family-library' && page !== next)
    events.push({ eventId: 'familyLibraryView', category: '家庭图书馆', action: '进入页面' });
  return events;
}

let isViewScheduled = false;
/**
 * Undefined until the first view has been reported.
 */
let lastViewTime: number | undefined;

const view = (pageName: string) => {
  lastViewTime = Date.now();
  trackAnalyticsEvent({ eventId: '$ViewPage', eventType: '曝光事件', pageName });
};

function trackStep(page: string, next: string, mark: unknown) {
  void native('RNUMengManager').call('onPageEnd', page);
  void native('RNUMengManager').call('onPageStart', next);
  for (const event of stepEvents(page, next, mark)) trackEvent(event);
  // Before the first view there is no start time to measure a stay from. The scheduled view then
  // reports whichever page is open when it fires.
  if (lastViewTime === undefined) return;
  trackAnalyticsEvent({
    eventId: '$WebStay',
    eventType: '页面事件',
    pageName: page,
    properties: { event_duration: (Date.now() - lastViewTime) / 1000 },
  });
  // Must follow the stay event, because it resets the time from which the stay is measured. A view
  // that began 2500 ms ago gives a duration of 2.5.
  view(next);
  // '/activity/12' gives '12'. A path without that part comes back whole, so the id is used only
  // after the check below.
  const activityId = lastOf(next.split('/activity/'));
  if (next.includes('/activity/'))
    trackAnalyticsEvent({
      eventId: '点击活动',
      eventType: '点击事件',
      pageName: '营销页',
      labels: { activityPath: next, activityId },
    });
}

interface TrackedAction {
  type: string;
  payload?: { params?: { payChannel?: unknown } };
}
const isStep = ({ type }: TrackedAction) =>
  type.startsWith('Navigation/') && type !== 'Navigation/SET_PARAMS' && type !== 'Navigation/INIT';

/** Middleware that reports page views, and the events derived from them. */
export const navigationTracking: Middleware<object, { router: NavigationState }> =
  ({ getState }) =>
  (next) =>
  (given) => {
    const action = given as TrackedAction;
    // Has to be read before `next`, which may replace the router state.
    const before = getState().router;
    const result = next(action);
    // The store's internal actions are frequent, and never tracked.
    if (action.type.includes('@')) return result;
    // Captured outside the callback, which may run later if consent must first be read from
    // storage. By then the router could have moved on.
    const after = getState().router;
    ifAgreed(() =>
      safely(() => {
        if (!isViewScheduled) {
          isViewScheduled = true;
          // Reads the router when the timer fires, so navigation within the first second is
          // reflected in the page reported.
          setTimeout(() => view(pagePath(getState().router)), 1000);
        }
        if (action.type === 'pay/pay')
          trackEvent({
            eventId: 'pay',
            category: PAYMENT,
            action: '支付',
            labels: { payChannel: action.payload?.params?.payChannel },
          });
        // The mark comes from the params of the screen that was reached, not the one that was
        // left.
        if (isStep(action))
          trackStep(pagePath(before), pagePath(after), getCurrentScreen(after).params['_track_m_']);
      }),
    );
    return result;
  };
