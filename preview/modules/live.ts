/*
 * Lets the panel act as a live room's host. The live view reports the watched channel, the control
 * posts its action with that channel to the server, and the reply becomes the control's result
 * text.
 */
import type { Simulate } from '../device';
import { createLiveView } from '../media/LiveView';

const labels = { start: '开播', end: '下播', ban: '踢出' };
type HostAction = keyof typeof labels;

declare module '../device' {
  interface Controls {
    /** Acts as the live host: starts the next announced room, ends the watched room, or bans this phone from it. */
    liveHost: HostAction;
  }
}

const live: Simulate = (device) => {
  let watchedId: string | undefined;
  let result: string | undefined;
  return {
    modules: { PLVManagerModule: { initPLV() {} } },
    views: { PLVCorePlayerView: createLiveView(device, (channelId) => (watchedId = channelId)) },
    controls: {
      liveHost: {
        row: '直播间',
        async run(action) {
          // Starting isn't about the watched room, so it names no channel.
          const channelId = action === 'start' ? undefined : watchedId;
          const answer = await device.post('/api/_stand-in/live', { action, channelId });
          // A reply without an error counts as done, so ending a room shows 下播：完成.
          const { error = '完成' } = (await answer.json()) as { error?: string };
          result = `${labels[action]}：${error}`;
          // The result is a plain variable, so the device has to be told that it changed.
          device.changed();
        },
        choices: () => Object.entries(labels) as [HostAction, string][],
        result: () => result,
      },
    },
  };
};
export default live;
