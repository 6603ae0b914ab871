import type { Place } from './modules/capture';
import { native } from './native';

/** Where the device is, by the names of its district. Rejects with a message for the user. */
export const fetchLocationDetail = () =>
  new Promise<Place | undefined>((resolve, reject) => {
    const service = native('PlaceService');
    if (!service.present) return reject(new Error('定位失败'));
    service
      .call('fetchLocation', (error, result) => (error ? reject(error) : resolve(result?.data)))
      .catch(reject);
  });
