import { View } from 'react-native';
import { settings } from '../../base/settings';
import { Button, Header, Image, Text, createStyles, theme } from '../../kit';
import type { LiveView } from './records';
import { openRoomInApp } from './web-alert';

/** The mobile site has no live player: it shows the room's cover, and offers the app. */
export function H5PlayerView({ room }: { room: LiveView }) {
  return (
    <View style={styles.page}>
      <Header title={room.channelName} />
      <Image source={{ uri: room.coverPic ?? settings.coverPicture }} dynamic first style={styles.cover} />
      <View style={styles.words}>
        <Text style={styles.description}>{room.liveDesc}</Text>
        <Button type="primary" size="large" onClick={() => openRoomInApp(room.channelId)}>
          打开App观看
        </Button>
      </View>
    </View>
  );
}

const styles = createStyles({
  page: { flex: 1, backgroundColor: theme.white },
  cover: { width: '100%' },
  words: { gap: 24, padding: 16 },
  description: { color: theme.color_text_secondary },
});
