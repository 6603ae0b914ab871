import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { formatCdn, ignoreFailure } from '../../app/hub';
import { Modal, Pressable, Svg, Text, Toast, cellWidth, createStyles, theme } from '../../kit';
import type { ShareChannelModalProps, ShareData } from '../parts';
import { ShareHandler, availableChannels, type ShareChannel } from './channels';
import { recordShare } from './record';

async function share(channel: string, { title, desc, imgUrl, link }: ShareData, itemId: number | string) {
  const request = { title, content: desc, image: formatCdn(imgUrl, 300, 300), url: link, channel };
  try {
    if (!(await ShareHandler.share(request))?.success) return;
    Toast.info('分享成功');
    void recordShare({ url: link, itemId });
  } catch (failure) {
    // Any other failure means the shopper cancelled, or the channel's app has shown it.
    if (String((failure as Error | undefined)?.message).endsWith('app not install'))
      Toast.fail('请先安装应用', 2, undefined, false);
  }
}

/** The sheet of apps that this phone can share to. It stays open after a share. */
export default function ShareChannelModal({
  visible,
  onClose,
  shareData,
  itemId,
  clickShareChannels,
}: ShareChannelModalProps) {
  const [channels, setChannels] = useState<ShareChannel[]>([]);
  useEffect(() => {
    ShareHandler.getChannelInfo().then(
      (reported) => setChannels(availableChannels(reported)),
      // The sheet then offers no channels.
      ignoreFailure,
    );
  }, []);
  const choose = (channel: string) => {
    void share(channel, shareData ?? {}, itemId ?? '');
    clickShareChannels?.(channel);
  };
  return (
    <Modal popup maskClosable visible={visible} name="分享" onClose={onClose}>
      <View style={styles.panel}>
        <Text style={styles.title}>选择要分享到的平台</Text>
        <View style={styles.channels}>
          {channels.map(({ channel, title, icon }, place) => (
            <Pressable
              // oxlint-disable-next-line react/no-array-index-key -- a phone may report a channel twice
              key={place}
              role="button"
              name={title}
              onPress={() => choose(channel)}
              style={styles.channel}
            >
              <Svg type={icon} size={42} />
              <Text style={styles.caption}>{title}</Text>
            </Pressable>
          ))}
        </View>
      </View>
      <Pressable role="button" name="取消分享" feedback="shade" onPress={onClose} style={styles.cancel}>
        <Text style={styles.cancelText}>取消分享</Text>
      </Pressable>
    </Modal>
  );
}

const styles = createStyles({
  panel: { paddingVertical: theme.space_lg, gap: theme.space_md, backgroundColor: '#EBEFF3' },
  title: { textAlign: 'center', color: theme.color_text_secondary },
  channels: { flexDirection: 'row', flexWrap: 'wrap' },
  channel: {
    width: cellWidth(4),
    alignItems: 'center',
    paddingVertical: theme.space_sm,
    gap: theme.space_sm,
  },
  caption: { fontSize: theme.font_size_caption },
  cancel: { height: 50, alignItems: 'center', justifyContent: 'center' },
  cancelText: { fontSize: theme.font_size_heading },
});
