import type { Coordinates, Place } from './modules/capture';
import { native } from './native';
import { getAndPermission } from './permissions';

/** The device's coordinates. Rejects if the user denies the permission or locating fails. */
async function getPosition(
  enableHighAccuracy = false,
  timeout = 3000,
  maximumAge = 1000,
): Promise<Coordinates> {
  if (!(await getAndPermission('ACCESS_FINE_LOCATION'))) return Promise.reject();
  const observer = native('LocationObserver');
  if (!observer.present) throw new Error('no location on this device');
  return new Promise((resolve, reject) => {
    const options = { enableHighAccuracy, timeout, maximumAge };
    observer.call('getCurrentPosition', options, ({ coords }) => resolve(coords), reject).catch(reject);
  });
}

/** Misspelt, as it is known outside. */
export const Positioin = { getPosition };

/** The device's location as place names. Rejects with a message for the user. */
export const fetchLocationDetail = () =>
  new Promise<Place | undefined>((resolve, reject) => {
    const service = native('PlaceService');
    if (!service.present) return reject(new Error('定位失败'));
    service
      .call('fetchLocation', (error, result) => (error ? reject(error) : resolve(result?.data)))
      .catch(reject);
  });
