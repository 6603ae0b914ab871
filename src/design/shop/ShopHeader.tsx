/*
 * Draws a shop's banner from the page's service data: picture, name, introduction and phone. It
 * keeps no state and starts no request, so missing fields show as placeholder texts.
 */
import { View } from 'react-native';
import { Image, Text, createStyles, theme } from '../../kit';
import type { DesignProps } from '../page/contract';

interface ShopInfo {
  name?: string;
  imageUrl?: string;
  phone?: string;
  extra?: { introduction?: string };
}

/** `design/shop-header` */
export default function ShopHeader({ serviceDatas }: DesignProps) {
  const { shopInfo } = serviceDatas as { shopInfo?: ShopInfo | null };
  // A null or absent shopInfo becomes {}, so the name reads 请稍候 until data is there. This default
  // replaces only undefined, while the || on the introduction and the phone also replaces null and
  // ''.
  const { name = '请稍候', imageUrl, phone, extra } = shopInfo ?? {};
  return (
    <View style={styles.header}>
      <Image source={{ uri: imageUrl }} style={styles.logo} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <Text numberOfLines={1} kind="note">
          {extra?.introduction || '暂无介绍'}
        </Text>
        <Text numberOfLines={1} kind="note">
          {phone || '暂无'}
        </Text>
      </View>
    </View>
  );
}

const styles = createStyles({
  header: { height: 88, flexDirection: 'row', padding: 12, gap: 12, backgroundColor: theme.white },
  logo: { width: 64, height: 64, borderRadius: theme.radius_sm },
  texts: { flex: 1, minWidth: 0, height: 64, justifyContent: 'center', gap: 2 },
  name: { fontSize: theme.font_size_subtitle, lineHeight: 21, fontWeight: '600' },
});
