import type { ImageSourcePropType, ImageStyle, StyleProp, TextStyle, ViewStyle } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { Button } from '../controls/Button';
import type { ButtonProps } from '../controls/Button';
import { Image } from '../images/Image';
import { useShell } from '../shell';
import { createStyles } from '../styles';
import { Text } from '../basics/Text';
import { theme } from '../theme';

type ButtonLooks = Omit<ButtonProps, 'children' | 'name'>;
export interface EmptyButton extends ButtonLooks {
  /** "随便逛逛" unless given. */
  text?: string;
  /** Opened when `goIndex` is off. */
  route?: string;
}

interface EmptyProps {
  uri?: { uri?: string } | ImageSourcePropType | '';
  text?: string;
  button?: EmptyButton | readonly EmptyButton[] | false;
  buttonType?: ButtonProps['type'];
  buttonStyle?: StyleProp<ViewStyle>;
  /** Buttons without a handler of their own lead home. */
  goIndex?: boolean;
  /** In place of the parts' usual styles. */
  style?: { empty?: ViewStyle; emptyIcon?: ImageStyle; emptyText?: TextStyle };
  wrapStyle?: StyleProp<ViewStyle>;
  iconStyle?: StyleProp<ImageStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** A page or list without content: a picture, a line and ways on. */
export function Empty({
  uri,
  text,
  button = false,
  buttonType = 'primary',
  buttonStyle,
  goIndex = true,
  style,
  wrapStyle,
  iconStyle,
  textStyle,
}: EmptyProps) {
  const { goHome, navigate } = useShell();
  const buttons = button ? [button].flat() : [];
  const { width = 74, height = 74 } = StyleSheet.flatten(iconStyle) ?? {};
  return (
    <View style={[style?.empty ?? styles.empty, wrapStyle]}>
      {uri ? (
        <Image source={uri} style={[{ width, height }, style?.emptyIcon ?? styles.icon, iconStyle]} />
      ) : null}
      <Text style={[style?.emptyText ?? styles.text, textStyle]}>{text}</Text>
      {buttons.length > 0 && (
        <View style={styles.buttons}>
          {buttons.map(({ text: caption, route, ...looks }) => (
            <Button
              key={caption}
              type={buttonType}
              size="large"
              onClick={() => (goIndex || !route ? goHome() : navigate(route))}
              {...looks}
              style={[styles.button, buttonStyle, looks.style]}
            >
              {caption || '随便逛逛'}
            </Button>
          ))}
        </View>
      )}
    </View>
  );
}

const styles = createStyles({
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: theme.white },
  icon: { marginBottom: 24 },
  text: { marginBottom: 24, fontSize: 14, color: theme.gray, textAlign: 'center' },
  buttons: { flexDirection: 'row', justifyContent: 'center', marginTop: 14 },
  button: { paddingHorizontal: 40, marginHorizontal: 4 },
});
