/*
 * Draws square picture tiles and the buttons that fill them. `PickerBtn` turns its children into a
 * press area that starts the pick and upload and hands the resulting URL to `onUploaded`.
 * `PictureTile` wraps its picture in one when it can be replaced, and `AddTile` puts one around an
 * icon. None of them keeps the URL, so the owner must pass a new `url` before a change can be
 * seen.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { Pressable } from '../basics/Pressable';
import { Svg } from '../icons/Svg';
import type { IconName } from '../icons/table';
import { Image } from '../images/Image';
import type { ImageProps } from '../images/picture';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { usePhotoPopInit } from './photo';

interface PickerBtnProps {
  /** The accessible name. */
  name: string;
  onUploaded(url: string): void;
  readOnly?: boolean;
  /** Passes the URL on without "http:" or "https:". */
  dropProtocol?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A button that lets the user take or choose a photo, and uploads it. */
export function PickerBtn({ name, onUploaded, readOnly, dropProtocol, style, children }: PickerBtnProps) {
  const photoPopInit = usePhotoPopInit((url) => onUploaded(dropProtocol ? url.replace(/^https?:/, '') : url));
  return (
    <Pressable role="button" name={name} disabled={readOnly} tight onPress={photoPopInit} style={style}>
      {children}
    </Pressable>
  );
}

interface PictureTileProps {
  url: string;
  size: number;
  name: string;
  imageProps?: ImageProps;
  deleteIcon?: IconName;
  /** Without it there is no delete button. */
  onDelete?(): void;
  /** If given, a press lets the user replace the picture. */
  onReplace?(url: string): void;
}

export function PictureTile({
  url,
  size,
  name,
  imageProps,
  deleteIcon = 'xiaotushanchu',
  onDelete,
  onReplace,
}: PictureTileProps) {
  // `imageProps` is spread after the defaults and can override them, `resizeMode` for example. Its
  // style is merged last instead, so that passing one doesn't lose the size and rounded corners.
  const picture = (
    <Image
      source={{ uri: url }}
      width={size}
      height={size}
      name={name}
      resizeMode="cover"
      {...imageProps}
      style={[styles.picture, { width: size, height: size }, imageProps?.style]}
    />
  );
  // The delete button is a sibling of the replace button, not its child, so the two presses stay
  // separate.
  return (
    <View style={{ width: size, height: size }}>
      {onReplace ? (
        <PickerBtn name={`更换${name}`} onUploaded={onReplace}>
          {picture}
        </PickerBtn>
      ) : (
        picture
      )}
      {onDelete ? (
        <Pressable role="button" name={`删除${name}`} tight onPress={onDelete} style={styles.delete}>
          <Svg type={deleteIcon} size={18} />
        </Pressable>
      ) : null}
    </View>
  );
}

interface AddTileProps {
  size: number;
  icon?: IconName;
  onUploaded(url: string): void;
}

export const AddTile = ({ size, icon = 'plus', onUploaded }: AddTileProps) => (
  <PickerBtn name="添加图片" onUploaded={onUploaded} style={[styles.add, { width: size, height: size }]}>
    <Svg type={icon} size={20} color={theme.dark} />
  </PickerBtn>
);

/**
 * The delete button is 32 wide and shifted out by 13, so its centre lies 16 - 13 = 3 inside the
 * tile's top right corner.
 */
const styles = createStyles({
  picture: { borderRadius: theme.radius_sm },
  delete: {
    position: 'absolute',
    top: -13,
    right: -13,
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
  },
  add: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: theme.radius_sm,
    backgroundColor: theme.fill_tap,
  },
});
