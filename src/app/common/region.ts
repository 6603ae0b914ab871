import { defaultDivisionIds, defaultDivisionNames } from '../../base/constants';
import { getStore } from '../../base/storage';
import type { RouteContext } from '../navigation/types';

export const storedDivisionIds = async () => (await getStore<string>('divisionIds')) || defaultDivisionIds;

/**
 * Takes over the delivery region that another tab has stored. Loads that depend on the region call it first, so that
 * the page shows the region that its prices and stock are for.
 */
export async function followRegion({ dispatch, state }: Pick<RouteContext, 'dispatch' | 'state'>) {
  const [divisionIds, names] = await Promise.all([storedDivisionIds(), getStore<string>('divisionNames')]);
  if (divisionIds === state.common.divisionIds) return;
  dispatch({
    type: 'common/changeRegion',
    payload: { divisionIds, divisionNames: names || defaultDivisionNames },
  });
}
