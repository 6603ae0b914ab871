import { View } from 'react-native';
import { Text } from '../basics/Text';
import { Svg } from '../icons/Svg';
import { Image } from '../images/Image';
import { createStyles, rem } from '../styles';
import { theme } from '../theme';

export interface ItemTagRecord {
  /** `IMAGE` is a picture badge, `STOCK` a coloured ribbon with a text. Other types render nothing. */
  type?: 'IMAGE' | 'STOCK' | (string & {});
  /** The badge's URL, or the ribbon's colour as six hexadecimal digits. */
  value?: string | null;
  name?: string | null;
}

interface ItemTagProps {
  tag?: ItemTagRecord | null;
  /** A section of a designed page can hide the tags of all its items. */
  designContext?: { isShowTag?: string | boolean } | null;
}

const isShown = (designContext: ItemTagProps['designContext']) =>
  String(designContext?.isShowTag ?? 'true') === 'true';

/** The text that an `ItemTag` shows, for the accessible name of its card. */
export const tagText = (tag: ItemTagProps['tag'], designContext?: ItemTagProps['designContext']) =>
  tag?.type === 'STOCK' && isShown(designContext) ? tag.name : undefined;

/** The tag over the top left corner of an item's picture. */
export function ItemTag({ tag, designContext }: ItemTagProps) {
  if (!tag || !isShown(designContext)) return null;
  if (tag.type === 'IMAGE')
    return (
      <View style={styles.badge}>
        <Image source={{ uri: tag.value }} width={36} height={36} />
      </View>
    );
  if (tag.type !== 'STOCK') return null;
  const color = `#${tag.value}`;
  return (
    <View style={styles.ribbon}>
      <Text style={[styles.name, { backgroundColor: color }]}>{tag.name}</Text>
      <Svg type="itemTag" width={rem(14)} color={color} />
    </View>
  );
}

const styles = createStyles({
  badge: { position: 'absolute', top: 0, left: 0, width: 36, height: 36 },
  ribbon: { position: 'absolute', top: 0, left: 8, width: 14 },
  name: {
    paddingVertical: 4,
    fontSize: theme.font_size_icontext,
    lineHeight: 11,
    textAlign: 'center',
    color: theme.white,
  },
});
