import { View } from 'react-native';
import { formatDate, isWeb, linkToUrl } from '../../app/hub';
import {
  SectionHeader,
  listOf,
  type DesignProps,
  type HeaderSettings,
  type PageServices,
} from '../../design';
import { Image, Pressable, Svg, Text, createStyles, theme } from '../../kit';
import { liveStatus, type ListedRoom } from './records';
import { formatViewers } from './texts';
import { hasPlayback, ownerOf } from './view-model';
import { webLiveVideoAlert } from './web-alert';

/** The switches are spelt as the page designer saves them. */
interface LiveListSettings extends HeaderSettings {
  ShowAcdienceCount: unknown;
  ShowLinkCount: unknown;
}

/** The live rooms of a designed page. */
export default function LiveList({
  designContext,
  serviceDatas,
  gotoPage,
}: DesignProps<LiveListSettings, ListedRoom[]>) {
  return (
    <View style={styles.block}>
      <SectionHeader settings={designContext} gotoPage={gotoPage} />
      {listOf(serviceDatas).map((room) => (
        <RoomCard key={room.channelId} room={room} settings={designContext} gotoPage={gotoPage} />
      ))}
    </View>
  );
}

const badges: Record<number, readonly [text: string, color: string]> = {
  [liveStatus.NOT_STARTED]: ['预告', theme.item_tag_audio],
  [liveStatus.LIVE]: ['直播', theme.red],
  [liveStatus.ENDED]: ['已结束', theme.color_text_secondary],
};

type RoomCardProps = { room: ListedRoom; settings: Partial<LiveListSettings> } & Pick<
  PageServices,
  'gotoPage'
>;

function RoomCard({ room, settings, gotoPage }: RoomCardProps) {
  const { channelId, channelName, coverPic } = room;
  const badge = hasPlayback(room) ? ['回放', theme.item_tag_video] : badges[room.liveStatus];
  if (!badge) return <Text numberOfLines={1} style={styles.odd}>{`该${channelId ?? ''}直播有异常`}</Text>;
  const isPreview = room.liveStatus === liveStatus.NOT_STARTED;
  const { brandTitle, brandLogo } = ownerOf(room);
  const viewers = room.polyvChannelLikesDto?.viewers;
  const start =
    isPreview && !!room.estimateBegin && `预计${formatDate(room.estimateBegin, 'M月D日 h:m')}开播`;
  const open = isWeb && hasPlayback(room) ? () => void webLiveVideoAlert(channelId) : gotoPage;
  return (
    <Pressable
      name={[channelName, badge[0], brandTitle, start].filter(Boolean).join('，')}
      namedByContent
      link={linkToUrl(`/LiveDetail/${channelId}`, open)!}
      style={styles.card}
    >
      <View style={styles.cover}>
        {!!coverPic && <Image source={{ uri: coverPic }} resizeMode="cover" style={styles.picture} />}
        <Text style={[styles.badge, { backgroundColor: badge[1] }]}>{badge[0]}</Text>
        {!isPreview && !!settings.ShowAcdienceCount && viewers != null && (
          <View style={styles.viewers}>
            <Svg type="yinpinkezhengzaiting" size={16} color={theme.white} />
            <Text style={styles.count}>{`${formatViewers(viewers)}人`}</Text>
          </View>
        )}
      </View>
      <View style={styles.below}>
        <View style={styles.words}>
          <Text kind="heading" numberOfLines={1}>
            {channelName}
          </Text>
          <View style={styles.owner}>
            <Image source={{ uri: brandLogo }} resizeMode="cover" style={styles.logo} />
            <Text kind="note" numberOfLines={1} style={styles.brand}>
              {brandTitle}
            </Text>
            {!!start && <Text kind="note">{start}</Text>}
          </View>
        </View>
        {!isPreview && !!settings.ShowLinkCount && (
          <View style={styles.likes}>
            <Svg type="pinglunyizan" size={20} color={theme.red} />
            <Text kind="note">{room.likes ?? 0}</Text>
          </View>
        )}
      </View>
    </Pressable>
  );
}

const styles = createStyles({
  block: { gap: 12, paddingTop: 21, paddingBottom: 10 },
  card: {
    marginHorizontal: 12,
    borderRadius: theme.radius_md,
    backgroundColor: theme.white,
    overflow: 'hidden',
  },
  cover: { height: 138, backgroundColor: theme.fill_picture },
  picture: { width: '100%', height: 138 },
  badge: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 50,
    borderBottomLeftRadius: theme.radius_md,
    color: theme.white,
    fontSize: theme.font_size_caption,
    lineHeight: 22,
    textAlign: 'center',
  },
  viewers: {
    position: 'absolute',
    top: 8,
    left: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    paddingHorizontal: 6,
    borderRadius: 10,
    backgroundColor: theme.fill_mask,
  },
  count: { color: theme.white, fontSize: theme.font_size_caption },
  below: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 10, paddingHorizontal: 12 },
  words: { flex: 1, gap: 4 },
  owner: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  logo: { width: 18, height: 18, borderRadius: 9 },
  brand: { flex: 1 },
  likes: { minWidth: 36, alignItems: 'center' },
  odd: { marginHorizontal: 12 },
});
