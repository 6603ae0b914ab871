/*
 * Simulates positioning with a few fixed places. Both location modules go through locate, which
 * first settles the permission and then reads the spot chosen in the panel. They differ in the
 * reply: one passes bare coordinates to separate success and failure callbacks, the other passes
 * the whole record to a single callback that takes the error first.
 */
import type { Place } from '../../src/platform/contracts';
import type { Simulate } from '../device';
import { requestPermission } from '../permission';

const places = {
  beijing: {
    province: '北京市',
    city: '北京市',
    district: '海淀区',
    adCode: '110108',
    latitude: 39.96,
    longitude: 116.3,
  },
  shanghai: {
    province: '上海市',
    city: '上海市',
    district: '浦东新区',
    adCode: '310115',
    latitude: 31.22,
    longitude: 121.54,
  },
  chengdu: {
    province: '四川省',
    city: '成都市',
    district: '锦江区',
    adCode: '510104',
    latitude: 30.66,
    longitude: 104.08,
  },
  abroad: { province: '', city: '', district: '', adCode: '', latitude: 1.29, longitude: 103.85 },
} satisfies Record<string, Place>;
/**
 * Follows the keys of the table, so a new place extends the type by itself but still needs an
 * entry in the control's choices.
 */
type Spot = keyof typeof places | 'unknown';

declare module '../device' {
  interface Controls {
    /** The phone's location; `unknown` makes locating fail. */
    place: Spot;
  }
}

const place: Simulate = (device) => {
  const current = device.keep<Spot>('place', 'beijing');
  const locate = async (): Promise<Place> => {
    const answer = await requestPermission(device, 'ACCESS_FINE_LOCATION');
    if (answer !== 'granted') throw new Error('定位权限未开启');
    // Read after the permission is answered, so a spot changed while the question is open counts.
    const spot = current.get();
    if (spot === 'unknown') throw new Error('定位失败');
    return places[spot];
  };
  return {
    modules: {
      LocationObserver: {
        getCurrentPosition: (_, success, failure) =>
          void locate().then(
            ({ latitude, longitude }) => success({ coords: { latitude, longitude } }),
            failure,
          ),
      },
      PlaceService: {
        fetchLocation: (answer) => void locate().then((data) => answer(null, { data }), answer),
      },
    },
    controls: {
      place: {
        row: '位置',
        run: current.set,
        choices: () => [
          ['beijing', '北京'],
          ['shanghai', '上海'],
          ['chengdu', '成都'],
          ['abroad', '境外'],
          ['unknown', '未知'],
        ],
        chosen: current.get,
      },
    },
  };
};
export default place;
