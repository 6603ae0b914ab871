import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { ImageSourcePropType } from 'react-native';
import { Image } from '../images/Image';
import { createStyles } from '../styles';
import { Text } from '../basics/Text';
import { theme } from '../theme';

/** A whole page that says one thing and offers one way on. */
export function Notice({
  picture,
  text,
  children,
}: {
  picture: ImageSourcePropType;
  text: string;
  children: ReactNode;
}) {
  return (
    <View style={styles.page}>
      <Image source={picture} style={styles.picture} />
      <Text style={styles.text}>{text}</Text>
      <View style={styles.button}>{children}</View>
    </View>
  );
}

const styles = createStyles({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingBottom: 48,
    backgroundColor: theme.white,
  },
  picture: { width: 148, height: 148 },
  text: { marginTop: 12, color: theme.gray },
  button: { width: 152, marginTop: 34 },
});
