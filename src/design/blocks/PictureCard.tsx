/*
 * Draws a picture with a one-line caption below it, inset from the screen's edges. The content is
 * built once and then wrapped in a Pressable if there is a link, or in a plain View with the same
 * style if not.
 */
import { View } from 'react-native';
import { linkToUrl } from '../../app/hub';
import { Image, Pressable, Text, createStyles, rem, theme, useWindowWidth } from '../../kit';
import type { DesignProps } from '../page/contract';

interface Settings {
  cardSrc: { src?: string };
  context: string;
  link: string;
}

/** `design/card`: a picture with a caption. */
export default function PictureCard({ designContext, gotoPage }: DesignProps<Settings>) {
  const { cardSrc, context, link } = designContext;
  // The 24 matches the card's horizontal margins of 12 on each side, so it must change with them.
  const width = useWindowWidth() - rem(24);
  const card = (
    <>
      <Image
        source={{ uri: cardSrc?.src }}
        resizeMode="cover"
        extraOptions={{ resizeM: 'fill' }}
        width={width}
        height={rem(140)}
        style={styles.picture}
      />
      <View style={styles.caption}>
        <Text numberOfLines={1}>{context}</Text>
      </View>
    </>
  );
  if (!link) return <View style={styles.card}>{card}</View>;
  return (
    <Pressable name={context || '查看详情'} link={linkToUrl(link, gotoPage)} style={styles.card}>
      {card}
    </Pressable>
  );
}

/**
 * The picture rounds the top corners and the caption the bottom ones, because the card itself does
 * not clip its content.
 */
const styles = createStyles({
  card: { marginHorizontal: 12 },
  picture: { borderTopLeftRadius: 6, borderTopRightRadius: 6 },
  caption: {
    height: 40,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderBottomLeftRadius: 6,
    borderBottomRightRadius: 6,
    backgroundColor: theme.white,
  },
});
