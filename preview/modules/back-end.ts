import type { Simulate } from '../device';

type Trouble = 'slow' | 'fail' | 'upgrade';

declare module '../device' {
  interface Controls {
    /** Injects a fault into the next request to the back end. */
    nextCall: Trouble;
  }
}

const backEnd: Simulate = (device) => ({
  controls: {
    nextCall: {
      row: '下次请求',
      run: (trouble) => device.post('/api/_stand-in/next', { trouble }),
      choices: () => [
        ['slow', '慢 3 秒'],
        ['fail', '失败'],
        ['upgrade', '系统升级中'],
      ],
    },
  },
});
export default backEnd;
