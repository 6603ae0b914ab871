import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { ignoreFailure, isAndroid } from '../../app/hub';
import { rowsOf } from '../../base/arrays';
import { Pressable, Svg, Text, cellWidth, createStyles, theme } from '../../kit';
import type { ShareRequest, SocialChannelInfo } from '../../platform/contracts';
import { SocialChannel } from '../../platform/social';
import { ShareHandler, type ShareChannel } from './channels';

interface SharePanelProps {
  shareContent?: Omit<ShareRequest, 'channel'>;
  /** Replaces the built-in rows. */
  channels?: readonly ShareChannel[];
  onShareResult?(result: { success: boolean } | null, error: unknown): void;
  onShareItemClick?(row: ShareChannel): void;
  /** Return true to handle the press yourself; nothing is shared then. */
  interceptChannelPress?(row: ShareChannel): boolean;
}

const builtInRows: readonly ShareChannel[] = [
  { channel: SocialChannel.CHANNEL_QQ, title: 'QQ好友', icon: 'qq' },
  { channel: SocialChannel.CHANNEL_QZONE, title: 'QQ空间', icon: 'qqSpace' },
  { channel: SocialChannel.CHANNEL_WECHAT, title: '微信好友', icon: 'wechat' },
  { channel: SocialChannel.CHANNEL_WECHAT_CIRCLE, title: '朋友圈', icon: 'circleOfFriends' },
  { channel: SocialChannel.CHANNEL_SINA, title: '新浪微博', icon: 'weibo' },
  { channel: SocialChannel.CHANNEL_FACEBOOK, title: 'Facebook', icon: 'facebook' },
  { channel: SocialChannel.CHANNEL_TWITTER, title: 'Twitter', icon: 'twitter' },
  { channel: SocialChannel.CHANNEL_DINGTALK, title: 'dingtalk', icon: 'dingtalk' },
];

/**
 * One row for each reported channel, then one for a sub-channel. On Android, given rows are used unfiltered.
 */
function channelsOf(reported: SocialChannelInfo[], given?: readonly ShareChannel[]): readonly ShareChannel[] {
  if (isAndroid && given) return given;
  const rows = given ?? builtInRows;
  return reported
    .filter((info) => isAndroid || info.isSupportShare)
    .flatMap(({ channel, subChannel }) => [
      rows.find((row) => row.channel === channel),
      rows.find((row) => subChannel?.includes(row.channel)),
    ])
    .filter((row) => row !== undefined);
}

/** The share channels, for a page that lays them out and reports the outcome itself. */
export function SharePanel({
  shareContent,
  channels,
  onShareResult,
  onShareItemClick,
  interceptChannelPress,
}: SharePanelProps) {
  const [reported, setReported] = useState<SocialChannelInfo[]>();
  useEffect(() => {
    ShareHandler.getChannelInfo().then(
      (answer) => setReported(rowsOf(answer)),
      // The panel then offers no channels.
      ignoreFailure,
    );
  }, []);

  const press = (row: ShareChannel) => {
    if (interceptChannelPress?.(row)) return;
    onShareItemClick?.(row);
    ShareHandler.share({ ...(shareContent ?? { shareType: 'webpage' }), channel: row.channel }).then(
      (result) => onShareResult?.(result ?? { success: false }, null),
      (error: unknown) => onShareResult?.(null, error),
    );
  };

  return (
    <View style={styles.panel}>
      {(reported ? channelsOf(reported, channels) : []).map((row, place) => (
        // oxlint-disable-next-line react/no-array-index-key -- a phone may report a channel twice
        <Pressable key={place} role="button" name={row.title} onPress={() => press(row)} style={styles.row}>
          <Svg type={row.icon} size={35} />
          <Text style={styles.title}>{row.title}</Text>
        </Pressable>
      ))}
    </View>
  );
}

const styles = createStyles({
  panel: { flexDirection: 'row', flexWrap: 'wrap' },
  row: { width: cellWidth(4), alignItems: 'center', paddingVertical: theme.space_sm, gap: theme.space_sm },
  title: { fontSize: theme.font_size_caption },
});
