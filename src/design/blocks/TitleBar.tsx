/*
 * Draws a bar with a round picture, a title, an optional second line and a note on the right. The
 * parts other than the main title are left out when their settings are empty. The content is built
 * once and goes into a Pressable or a plain View, both with the same style.
 */
import { View } from 'react-native';
import { linkToUrl } from '../../app/hub';
import { Image, Pressable, Text, createStyles, theme } from '../../kit';
import type { DesignProps } from '../page/contract';

interface Settings {
  image: { src?: string };
  mainTitle: string;
  subTitle: string;
  textRight: string;
  moreUrl: string;
}

/** `design/titlebarw`: a block's title bar with a "more" link. */
export default function TitleBar({ designContext, gotoPage }: DesignProps<Settings>) {
  const { image, mainTitle, subTitle, textRight, moreUrl } = designContext;
  const content = (
    <>
      {image?.src && <Image source={{ uri: image.src }} resizeMode="cover" style={styles.picture} />}
      <View style={styles.titles}>
        <Text numberOfLines={1} style={styles.title}>
          {mainTitle}
        </Text>
        {!!subTitle && (
          <Text numberOfLines={1} kind="note">
            {subTitle}
          </Text>
        )}
      </View>
      {!!textRight && (
        <Text numberOfLines={1} kind="note" style={styles.right}>
          {textRight}
        </Text>
      )}
    </>
  );
  // The bar is pressable as a whole or not at all; `textRight` is no link of its own.
  if (!moreUrl) return <View style={styles.bar}>{content}</View>;
  // The name joins the texts that are present: "A", "" and "B" become "A，B".
  return (
    <Pressable
      name={[mainTitle, subTitle, textRight].filter(Boolean).join('，')}
      link={linkToUrl(moreUrl, gotoPage)}
      style={styles.bar}
    >
      {content}
    </Pressable>
  );
}

/**
 * A radius of 23 is half of 46 and makes the picture a circle. `right` is capped at 100 so that a
 * long note leaves room for the titles.
 */
const styles = createStyles({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 12, backgroundColor: theme.white },
  picture: { width: 46, height: 46, borderRadius: 23 },
  titles: { flex: 1, minWidth: 0 },
  title: { fontSize: theme.font_size_subtitle, lineHeight: 22, fontWeight: '600' },
  right: { maxWidth: 100 },
});
