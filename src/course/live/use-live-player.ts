import { useEffect, useEffectEvent, useInsertionEffect, useLayoutEffect, useRef, useState } from 'react';
import { isWeb, useNavigation, useIsCurrentRoute } from '../../app/hub';
import { Modal, Toast } from '../../kit';
import type { LivePlayerItem } from '../../platform/contracts';
import type { NativeViewHandle } from '../../platform/native-view';
import { isCellular, watchNetwork } from '../../platform/network';
import { playerPicture } from '../common/player-picture';
import type { LiveView } from './records';
import { webLiveVideoAlert } from './web-alert';

export const NO_LIVE_TEXT = '当前暂无直播';
/** Waits for the page to close. */
const EXIT_TOAST_DELAY_MS = 100;
const CELLULAR_TOAST_DELAY_MS = 500;

const COVER_WIDTH = 750;
const LOGO_WIDTH = 200;

type LiveViewHandle = NativeViewHandle<'PLVCorePlayerView'>;
type Opening = 'offline' | 'ended' | 'replayInApp' | 'play';

function openingOf({ offline, isLived, isVideo }: LiveView): Opening {
  if (isVideo) return isWeb ? 'replayInApp' : 'play';
  if (offline) return 'offline';
  return isLived ? 'ended' : 'play';
}

function warnOfCellular() {
  if (isCellular()) setTimeout(() => Toast.info('当前非WiFi环境，请注意流量消耗'), CELLULAR_TOAST_DELAY_MS);
}

/** The lifecycle of a room's player: whether it starts, as which viewer, and how the room closes. */
export function useLivePlayer(room: LiveView) {
  const { goBack } = useNavigation();
  const isCurrentRoute = useIsCurrentRoute();
  // Keeps the handle while the screen is covered, when React detaches its refs.
  const view = useRef<LiveViewHandle>(null);
  const [opening] = useState(() => openingOf(room));
  const [exitMessage, setExitMessage] = useState(opening === 'offline' ? NO_LIVE_TEXT : undefined);

  const sendCommand: LiveViewHandle['command'] = (name, ...input) => view.current?.command(name, ...input);
  const loadPlayer = (item: LivePlayerItem) =>
    sendCommand('loadPlayerConfig', {
      channelId: String(item.channelId),
      vid: item.vid,
      type: item.isCld ? 0 : 1,
      item: {
        ...item,
        coverPic: playerPicture(item.coverPic, COVER_WIDTH),
        brandLogo: playerPicture(item.brandLogo, LOGO_WIDTH),
        couponPic: playerPicture(item.couponPic, LOGO_WIDTH),
      },
    });

  const viewerId = useRef<string>(undefined);
  const start = useEffectEvent(() => {
    // A guest has signed in: release the player. The view then emits `rest`, which reloads it as the new
    // user.
    if (viewerId.current) sendCommand('deallocPlayer', { ...room, rest: true });
    else loadPlayer(room);
  });
  useEffect(() => {
    if (opening !== 'play' || viewerId.current === room.uid) return;
    start();
    viewerId.current = room.uid;
  }, [opening, room.uid]);
  useEffect(() => {
    if (opening !== 'play' || isWeb) return undefined;
    warnOfCellular();
    return watchNetwork(warnOfCellular);
  }, [opening]);

  // Only an insertion effect survives the screen being covered and still cleans up before the view unmounts.
  useInsertionEffect(() => () => view.current?.command('deallocPlayer', {}), []);

  const { channelId } = room;
  useLayoutEffect(() => {
    if (!isCurrentRoute) return undefined;
    if (opening === 'ended')
      return Modal.alert('直播已结束', '点击返回首页', [{ text: '返回', onPress: goBack }]).close;
    return opening === 'replayInApp' ? webLiveVideoAlert(channelId, goBack).close : undefined;
  }, [opening, isCurrentRoute, channelId, goBack]);

  // A covered room waits until it is on top again, or going back would close the page above it.
  const hasLeft = useRef(false);
  useEffect(() => {
    if (!exitMessage || !isCurrentRoute || hasLeft.current) return;
    hasLeft.current = true;
    goBack();
    setTimeout(() => Toast.info(exitMessage), EXIT_TOAST_DELAY_MS);
  }, [exitMessage, isCurrentRoute, goBack]);

  return {
    isStarted: opening === 'play',
    attach(handle: LiveViewHandle | null) {
      view.current = handle ?? view.current;
    },
    sendCommand,
    loadPlayer,
    leave(text: string) {
      sendCommand('deallocPlayer', {});
      setExitMessage(text);
    },
  };
}
