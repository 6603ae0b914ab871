/*
 * Lets the panel decide on waiting posts by sending the chosen verdict to the server. The fetch
 * promise is returned, so the control's caller can wait for the reply, whose body isn't read here.
 */
import type { Simulate } from '../device';

declare module '../device' {
  interface Controls {
    /** The staff's verdict on all posts that wait for it. */
    reviewPosts: 'pass' | 'reject' | 'hide';
  }
}

const review: Simulate = (device) => ({
  controls: {
    reviewPosts: {
      row: '帖子审核',
      run: (verdict) =>
        device.host.fetch('/api/_stand-in/review', {
          method: 'POST',
          headers: { 'content-type': 'application/json' },
          body: JSON.stringify({ verdict }),
        }),
      choices: () => [
        ['pass', '通过'],
        ['reject', '不通过'],
        ['hide', '隐藏'],
      ],
    },
  },
});
export default review;
