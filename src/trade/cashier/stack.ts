/*
 * Holds the link to the order list, opened at the "ALL" tab.
 */
import type { Destination } from '../../app/hub';
import { getTabIndexByValue } from '../../orders';

export const allOrders: Destination = ['OrderList', { activeTabIndex: getTabIndexByValue('ALL') }];
