import type { Simulate } from '../device';
import { createLiveView } from '../media/LiveView';

type HostAction = 'start' | 'end' | 'ban';

declare module '../device' {
  interface Controls {
    /** Starts the next room that is announced; ends, or bans this phone from, the room that it watches. */
    liveHost: HostAction;
  }
}

const live: Simulate = (device) => {
  let watchedId: string | undefined;
  return {
    modules: { PLVManagerModule: { initPLV() {} } },
    views: { PLVCorePlayerView: createLiveView(device, (channelId) => (watchedId = channelId)) },
    controls: {
      liveHost: {
        row: '直播间',
        run: async (action) =>
          void (await device.post('/api/_stand-in/live', {
            action,
            channelId: action === 'start' ? undefined : watchedId,
          })),
        choices: () => [
          ['start', '开播'],
          ['end', '下播'],
          ['ban', '踢出'],
        ],
      },
    },
  };
};
export default live;
