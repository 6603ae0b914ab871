/*
 * Keeps a viewer in a live room by polling the service over HTTP. News from polls and from sent
 * messages or likes goes to the same `onNews`, while failures and the end of a room become
 * notifications. Leaving sets a flag that polling checks after each answer and before the next
 * request.
 */
import type { RoomNews } from '../../server/live/service';
import type { LiveNotification, LivePlayerConfig } from '../../src/platform/contracts';
import type { Device } from '../device';

const POLL_INTERVAL_MS = 1000;

interface SessionListeners {
  post(notification: LiveNotification): void;
  onNews(news: RoomNews): void;
}

/** One viewer's connection to the live service, from joining a room to leaving it. */
export function joinRoom(device: Device, config: LivePlayerConfig, { post, onNews }: SessionListeners) {
  const address = `/live-service/rooms/${config.channelId}`;
  let hasLeft = false;
  let isFirst = true;

  async function request(path: string, body?: object): Promise<RoomNews> {
    if (!device.online) throw new Error('no network');
    const answer = await (body ? device.post(address + path, body) : device.host.fetch(address + path));
    if (!answer.ok) throw new Error(`status ${answer.status}`);
    return (await answer.json()).data;
  }

  async function poll() {
    const news = await request('').catch(() => undefined);
    if (hasLeft) return;
    // Reported for the first poll only. A failed poll leaves `news` undefined, and polling goes
    // on.
    if (isFirst) post({ action: 'loadPlayerCompleted', success: !!news, message: '直播加载失败，正在重试' });
    isFirst = false;
    if (news?.isBanned) return post({ action: 'banUserRoom' });
    // Like a ban, this returns before the timer is set, which ends polling. A room with a `vid`
    // carries on after the stop.
    if (news?.hasStopped && !config.vid) return post({ action: 'socketReceive', content: '{"type":0}' });
    if (news) onNews(news);
    setTimeout(() => hasLeft || poll(), POLL_INTERVAL_MS);
  }
  void poll();

  const send = (path: string, body: object) =>
    void request(path, body).then(onNews, () => post({ action: 'toast', content: '发送失败，请稍后重试' }));
  return {
    say: (content: string) => send('/messages', { name: config.item.uName, content }),
    like: () => send('/likes', {}),
    leave: () => void (hasLeft = true),
  };
}
