import { View } from 'react-native';
import type { ImageStyle, StyleProp, ViewStyle } from 'react-native';
import { Button } from '../controls/Button';
import type { ButtonProps } from '../controls/Button';
import { useShell } from '../shell';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { Notice } from './Notice';
import type { NoticePicture } from './Notice';

interface EmptyButton extends Omit<ButtonProps, 'children' | 'name'> {
  /** Defaults to "随便逛逛". */
  text?: string;
  /** The route to open when `goIndex` is false. */
  route?: string;
}

interface EmptyProps {
  uri?: NoticePicture;
  text?: string;
  button?: EmptyButton | readonly EmptyButton[] | false;
  /** The look of buttons without a `type` of their own. */
  buttonType?: ButtonProps['type'];
  /** Buttons without a `link` or an `onClick` lead home. */
  goIndex?: boolean;
  buttonStyle?: StyleProp<ViewStyle>;
  wrapStyle?: StyleProp<ViewStyle>;
  iconStyle?: StyleProp<ImageStyle>;
}

/** The empty state of a page or block: a picture, a line of text and buttons. */
export function Empty({
  uri,
  text,
  button,
  buttonType = 'primary',
  goIndex = true,
  buttonStyle,
  wrapStyle,
  iconStyle,
}: EmptyProps) {
  const { goHome, navigate } = useShell();
  const buttons = button ? [button].flat() : [];
  return (
    <Notice picture={uri} text={text} style={wrapStyle} pictureStyle={[styles.picture, iconStyle]}>
      {buttons.length > 0 && (
        <View style={styles.buttons}>
          {buttons.map(({ text: caption = '随便逛逛', route, style, ...looks }) => (
            <Button
              key={caption}
              type={buttonType}
              size="large"
              onClick={looks.link ? undefined : () => (route && !goIndex ? navigate(route) : goHome())}
              {...looks}
              style={[styles.button, buttonStyle, style]}
            >
              {caption}
            </Button>
          ))}
        </View>
      )}
    </Notice>
  );
}

const styles = createStyles({
  picture: { width: 74, height: 74 },
  buttons: { flexDirection: 'row', justifyContent: 'center', gap: theme.space_sm },
  button: { flexGrow: 1, minWidth: 132 },
});
