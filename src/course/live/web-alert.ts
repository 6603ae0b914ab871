/*
 * Sends visitors of the mobile site to the app for a replay, through an alert whose second button
 * opens the room's address there.
 */
import { awakeApp } from '../../app/hub';
import { Modal } from '../../kit';
import { page } from '../../platform/page';

export const openRoomInApp = (channelId: number) =>
  awakeApp({ href: `${page.scheme}://${page.host}/LiveDetail/${channelId}`, host: page.host });

/** The mobile site plays no replay. `callback` runs on either button. */
export function webLiveVideoAlert(channelId: number, callback?: () => void) {
  // The callback runs before the app is called up.
  const watch = () => {
    callback?.();
    openRoomInApp(channelId);
  };
  return Modal.alert('提示', '请使用Norvel书店网上商城APP观看直播回放', [
    { text: '取消', onPress: callback },
    { text: '去观看', onPress: watch },
  ]);
}
