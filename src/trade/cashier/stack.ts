import type { Destination } from '../../app/hub';
import { HOME } from '../../app/navigation/state';
import type { NavigationAction } from '../../app/navigation/types';
import { getTabIndexByValue } from '../../orders';

export const allOrders: Destination = ['OrderList', { activeTabIndex: getTabIndexByValue('ALL') }];

/** The home tabs with these screens above them: nothing of the way to the payment is left to go back to. */
export const resetTo = (screens: readonly Destination[], tab?: 'IndexCart'): NavigationAction => ({
  type: 'Navigation/RESET',
  actions: [
    { routeName: HOME, action: tab && { routeName: tab } },
    ...screens.map(([routeName, params]) => ({ routeName, params })),
  ],
});
