import { expect, test } from 'vitest';
import { faultOf, fittingParams, isTab, rooms, visitsOf, type Visit } from '../test/addresses';
import { layoutFaults } from './faults';
import type { Screen } from './layout';
import { startPhone } from './phone';
import type { Phone } from './seen';
import { settle } from './settle';
import type { Flavour } from './system';

const frontScreen = (phone: Phone) =>
  phone.views().findLast(({ viewName }) => viewName === 'RNSScreen')?.props.screenId;

async function faultsAt(phone: Phone, visit: Visit, opensAbove: boolean) {
  phone.mounting.jumps.splice(0);
  const before = frontScreen(phone);
  phone.open(visit.address);
  const { text, state } = await settle(phone);
  const fault = state === 'drawn' ? faultOf(text, visit) : state;
  return [
    ...phone.errors.splice(0),
    ...(opensAbove && visit.wanted === 'content' && frontScreen(phone) === before ? ['opens nothing'] : []),
    ...(fault ? [fault] : []),
    ...layoutFaults(phone),
    ...phone.mounting.jumps.map((jump) => `moves by itself: ${jump}`),
  ];
}

/** The features whose pages have grids: whether a row's cells fit depends on the last digit of the width. */
const withGrids = ['design', 'ebook', 'benefits', 'item', 'search', 'usercenter'];

/**
 * Opens every route by its link, both with the parameters of `fittingParams` and without any, and looks for errors and
 * for faults in the layout. On iOS all names are long.
 */
export function openEveryRoute(platform: Flavour, screen?: Screen, only?: readonly string[]) {
  const size = screen ? `, ${Math.round(screen.width)} points wide,` : '';
  test.for(rooms.filter(([room]) => only?.includes(room) ?? true))(
    `on ${platform}${size} every address of %s opens`,
    { timeout: 300_000 },
    async ([, routeNames]) => {
      const start = async () => {
        const phone = await startPhone(platform, { signedIn: true, screen, longNames: platform === 'ios' });
        await phone.see('首页');
        await settle(phone);
        return phone;
      };
      let phone = await start();
      const fitting = await fittingParams(async (path, body) =>
        (await phone.device.host.fetch(path, body && { method: 'POST', body: JSON.stringify(body) })).text(),
      );
      const wrong: string[] = [];
      for (const routeName of routeNames) {
        for (const visit of visitsOf(routeName, fitting)) {
          const faults = await faultsAt(phone, visit, !isTab(routeName));
          wrong.push(...faults.map((one) => `${visit.address}: ${one}`));
        }
        // Further links wait until these are closed.
        if (['Privacy', 'Guide'].includes(routeName)) phone = await start();
      }
      expect(wrong).toEqual([]);
    },
  );
}

/** The same for the pages with grids, on a screen that isn't the usual one. */
export const openGrids = (platform: Flavour, screen: Screen) => openEveryRoute(platform, screen, withGrids);
