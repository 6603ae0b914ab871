import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { StatusBar } from 'react-native';
import {
  Part,
  Pending,
  getApiOrigin,
  isWeb,
  useDispatch,
  useEffectState,
  useFullScreen,
  useIsFocused,
  useReload,
  useRoute,
  useShop,
} from '../../app/hub';
import { ActivityIndicator, BasePage, useOnline } from '../../kit';
import { spinner } from '../common/placeholder';
import { LivePreStart } from './LivePreStart';
import { LiveRoom } from './LiveRoom';
import type { LiveRecord } from './records';

const formatShareData = ({ channelId, channelName, coverPic, liveDesc }: LiveRecord) => ({
  title: `欢迎来到【${channelName}】直播间`,
  link: `${getApiOrigin()}/LiveDetail/${channelId}`,
  imgUrl: coverPic,
  desc: liveDesc ?? '',
});

/** The target of every link to a live room: shows the waiting page before the start, then the room. */
export default function LiveDetailScreen() {
  const { key: pageKey } = useRoute('LiveDetail');
  const dispatch = useDispatch();
  const isFocused = useIsFocused();
  const detail = useShop(({ livePlv }) => livePlv.liveDetails[pageKey]);
  const { loading, failure } = useEffectState('livePlv/getLiveDetail', pageKey);
  const isBusy = useEffectState([
    'livePlv/toggleReservation',
    'livePlv/getLiveRoomItems',
    'livePlv/postLiveSensitiveValidate',
  ]).loading;
  const [isFull, setFull] = useState(false);
  const isOnline = useOnline();
  useFullScreen(isFull && isOnline);
  useEffect(() => () => dispatch({ type: 'livePlv/closeRoom', payload: { pageKey } }), [dispatch, pageKey]);

  const loadLiveDetail = useReload();
  // The record is cleared on logout and on close, and the route's load doesn't run on browser Forward.
  const loadIfMissing = useEffectEvent(() => void (detail || loading || failure || loadLiveDetail()));
  const isMissing = !detail;
  useLayoutEffect(() => loadIfMissing(), [isMissing]);
  if (!detail)
    return (
      <BasePage title="" heading="直播间" handleRefresh={loadLiveDetail}>
        <Pending loading={loading} failure={failure} placeholder={spinner} missingText="直播间不存在" />
      </BasePage>
    );

  const { isStartLive, isCld, channelName } = detail.viewModel;
  // The no-network page hides the player and its back button, so it needs the header.
  const hasHeader = !isStartLive || !isOnline || (!isWeb && !isFull && isCld);
  const shareData = formatShareData(detail);
  return (
    <BasePage
      title={hasHeader ? channelName : undefined}
      heading={hasHeader ? undefined : channelName}
      rightContent={<Part name="Share" shareData={shareData} />}
      handleRefresh={loadLiveDetail}
    >
      {isFocused && !hasHeader && <StatusBar barStyle="light-content" hidden={isFull} />}
      {isStartLive ? (
        <LiveRoom detail={detail} shareData={shareData} onFullScreen={setFull} />
      ) : (
        <LivePreStart detail={detail} pageKey={pageKey} />
      )}
      <ActivityIndicator toast animating={isBusy} />
    </BasePage>
  );
}
