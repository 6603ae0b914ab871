import type { ReactNode } from 'react';
import { View, useWindowDimensions } from 'react-native';
import type { ImageSourcePropType, ImageStyle, StyleProp, TextStyle, ViewStyle } from 'react-native';
import { Text } from '../basics/Text';
import { Image } from '../images/Image';
import { createStyles } from '../styles';
import { theme } from '../theme';
import offline from './images/no-network.png';
import missing from './images/no-page.png';
import nothingFound from './images/nothing-found.png';

const pictures = { offline, missing, nothingFound };
export type NoticePicture = keyof typeof pictures | { uri?: string } | ImageSourcePropType | '';

/** In a shorter window, such as a phone in landscape, the full-size notice would push its button out of sight. */
const MIN_FULL_HEIGHT = 500;

interface NoticeProps {
  picture?: NoticePicture;
  text?: string;
  /** The next action, usually one large button. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  pictureStyle?: StyleProp<ImageStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** Shown in place of missing content: a picture, the reason and an action, at the same height on every page. */
export function Notice({ picture, text, children, style, pictureStyle, textStyle }: NoticeProps) {
  const source = pictures[picture as keyof typeof pictures] ?? picture;
  const isLow = useWindowDimensions().height < MIN_FULL_HEIGHT;
  return (
    <View style={[styles.notice, isLow && styles.low, style]}>
      {source ? (
        <Image source={source} style={[styles.picture, isLow && styles.smallPicture, pictureStyle]} />
      ) : null}
      {text ? <Text style={[styles.text, textStyle]}>{text}</Text> : null}
      {children ? <View style={styles.way}>{children}</View> : null}
    </View>
  );
}

const styles = createStyles({
  notice: { flexGrow: 1, alignItems: 'center', paddingTop: 104, paddingBottom: theme.space_xl },
  picture: { width: 148, height: 148 },
  low: { paddingTop: theme.space_md },
  smallPicture: { width: 74, height: 74 },
  text: {
    marginTop: theme.space_md,
    paddingHorizontal: theme.space_xl,
    color: theme.gray,
    textAlign: 'center',
  },
  way: { minWidth: 152, marginTop: theme.space_xl },
});
