import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ShareData } from '../../accounts/parts';
import {
  alreadyReported,
  Part,
  isWeb,
  openLink,
  safeJsonParse,
  trackEvent,
  useDispatch,
  useNavigation,
  useLogin,
} from '../../app/hub';
import { Modal, Pressable, Svg, Text, Toast, createStyles, theme } from '../../kit';
import type { LiveNotification } from '../../platform/contracts';
import { nativeView } from '../../platform/native-view';
import { useGuide } from '../common/use-guide';
import { H5PlayerView } from './H5PlayerView';
import { LiveItemsSheet } from './LiveItemsSheet';
import type { LiveDetail, LiveItem, LiveReportTarget } from './records';
import { NO_LIVE_TEXT, useLivePlayer } from './use-live-player';

const PLVCorePlayerView = nativeView('PLVCorePlayerView');

/** The room message that says the room has stopped. */
const ROOM_STOPPED = 0;

const reportTargetOf = (detail: LiveDetail): LiveReportTarget => ({
  liveId: detail.channelId,
  liveName: detail.channelName,
  liveType: detail.viewModel.vid ? 1 : 0,
  anchorId: detail.hostInfo?.id,
  anchorName: detail.hostInfo?.nickName,
  liveClassifyId: detail.categoryId,
  liveClassifyName: detail.categoryName,
  userId: detail.concurrentUserId,
});

interface LiveRoomProps {
  detail: LiveDetail;
  shareData: ShareData;
  onFullScreen(isFull: boolean): void;
}

/** A room that has started. The native view renders it and reports the viewer's actions. */
export function LiveRoom({ detail, shareData, onFullScreen }: LiveRoomProps) {
  const room = detail.viewModel;
  const { channelId, couponUrl } = room;
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const handleLogin = useLogin();
  const { isStarted, attach, sendCommand, loadPlayer, leave } = useLivePlayer(room);
  const guide = useGuide('isLivePageGuideViewed');
  const [sheet, setSheet] = useState<'items' | 'report' | 'share'>();
  const [items, setItems] = useState<readonly LiveItem[]>([]);
  const closeSheet = () => setSheet(undefined);
  const count = (eventId: string, action: string, labels?: object) =>
    trackEvent({ eventId, category: '直播', action, labels: { channelId, ...labels } });

  async function checkMsg(content: string) {
    if (await dispatch({ type: 'livePlv/postLiveSensitiveValidate', payload: { content } }))
      sendCommand('actionCompletion', { action: 'sendMsg', content });
    else Toast.info('您发送的内容涉及违规或敏感词，请重新发送');
  }
  async function clickShop() {
    count('liveRecommendItems', '\b\b推荐商品列表');
    setItems(await dispatch({ type: 'livePlv/getLiveRoomItems', payload: { id: channelId } }));
    setSheet('items');
  }
  function openItem({ id: itemId }: LiveItem) {
    closeSheet();
    navigation.navigate('Item', { itemId, liveRoomId: channelId });
    count('liveRecommendItemOnClick', '\b\b点击推荐商品', { itemId });
  }
  function onClickReport() {
    closeSheet();
    if (room.islogin) navigation.navigate('LiveReport', { liveDetail: reportTargetOf(detail) });
    else handleLogin();
    count('liveReport', '举报');
  }

  function onNotificationPost(notification: LiveNotification) {
    switch (notification.action) {
      case 'back':
        return navigation.goBack();
      case 'share':
        setSheet('share');
        return count('liveShare', '分享');
      case 'coupon':
        if (!couponUrl) return;
        void openLink(couponUrl, navigation.dispatch, {
          webPageOption: { title: ' ', uri: couponUrl, useRules: ['oauth'] },
        });
        return count('liveCoupon', '优惠券', { couponUrl });
      case 'sendMsg':
        return void checkMsg(notification.content).catch(alreadyReported);
      case 'shop':
        return void clickShop().catch(alreadyReported);
      case 'report':
        return setSheet('report');
      case 'login':
        return handleLogin();
      case 'rest':
        return loadPlayer(notification);
      case 'loadPlayerCompleted':
        if (!notification.success && notification.message) Toast.info(notification.message);
        return;
      case 'exitFullScreen':
        return onFullScreen(notification.isFull);
      case 'like':
        return count('liveLike', '点赞');
      case 'socketReceive':
        if (safeJsonParse<{ type?: unknown } | null>(notification.content)?.type === ROOM_STOPPED)
          leave(NO_LIVE_TEXT);
        return;
      case 'banUserRoom':
        return leave('您因发布违规内容，已被踢出直播间，如有问题请联系客服');
      case 'toast':
        if (notification.content) Toast.info(notification.content);
    }
  }

  if (isWeb) return <H5PlayerView room={room} />;
  return (
    <View style={styles.room}>
      <PLVCorePlayerView
        ref={attach}
        style={StyleSheet.absoluteFill}
        onNotificationPost={({ nativeEvent }) => onNotificationPost(nativeEvent)}
      />
      {isStarted && !room.isCld && guide.isViewed === false && (
        <Pressable
          role="button"
          name="右滑查看介绍，左滑清屏"
          feedback="none"
          tight
          onPress={guide.finish}
          style={[StyleSheet.absoluteFill, styles.guide]}
        >
          <Svg type="qianjins" size={44} color={theme.white} />
          <Text kind="title" style={styles.hint}>
            右滑查看介绍
          </Text>
          <Svg type="houtuis" size={44} color={theme.white} />
          <Text kind="title" style={styles.hint}>
            左滑清屏
          </Text>
        </Pressable>
      )}
      <LiveItemsSheet visible={sheet === 'items'} items={items} onClose={closeSheet} onOpen={openItem} />
      <Modal
        popup
        maskClosable
        name="更多"
        visible={sheet === 'report'}
        onClose={closeSheet}
        style={styles.popup}
      >
        <Pressable role="button" name="举报" onPress={onClickReport} style={styles.report}>
          <Text style={styles.white}>举报</Text>
          <Svg type="caozuojubao" size={28} color={theme.white} />
        </Pressable>
      </Modal>
      <Part name="ShareChannelModal" visible={sheet === 'share'} shareData={shareData} onClose={closeSheet} />
    </View>
  );
}

const styles = createStyles({
  room: { flex: 1, backgroundColor: theme.black },
  guide: { alignItems: 'center', justifyContent: 'center', gap: 8, backgroundColor: theme.fill_toast },
  hint: { marginBottom: 48, color: theme.white },
  popup: { backgroundColor: theme.dark },
  report: { alignSelf: 'flex-start', alignItems: 'center', gap: 6, padding: 24 },
  white: { color: theme.white },
});
