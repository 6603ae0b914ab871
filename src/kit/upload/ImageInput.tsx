/*
 * Draws a multiline text field with a wrapping row of picture tiles below it. The text lives in
 * local state, and each change is also passed to `setContent`. The pictures belong to the parent:
 * adding or deleting one calls `setImages` with a new array, and the row changes once the parent
 * passes that back as `images`. Keyboard subscriptions run beside this from mount to unmount.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Keyboard, View } from 'react-native';
import { useDialogs } from '../dialogs/use-dialogs';
import { ControlledTextInput } from '../forms/ControlledTextInput';
import { createStyles, rem } from '../styles';
import { theme } from '../theme';
import { pictureKey } from '../images/picture-key';
import { AddTile, PictureTile } from './PictureTile';

interface ImageInputProps {
  /** The uploaded pictures' URLs. */
  images: readonly string[];
  setImages(images: string[]): void;
  setContent(text: string): void;
  placeholder?: string;
  maxLength?: number;
  /** Called when the keyboard opens. */
  focusCallback?(): void;
  /** Called when the keyboard closes. */
  blurCallback?(): void;
}

/**
 * The add tile is drawn while there are fewer pictures than this: with 4 it is there, with 5 it
 * goes. A longer list from the parent is still drawn in full.
 */
const MAX_PICTURES = 5;

/** A text field with up to five pictures under it. */
export function ImageInput({
  images,
  setImages,
  setContent,
  placeholder = '请输入您的内容',
  maxLength = 200,
  focusCallback,
  blurCallback,
}: ImageInputProps) {
  const [text, setText] = useState('');
  // An effect event sees the props of the latest render, so the effect below can subscribe once,
  // with no dependencies, and still call the current callbacks.
  const onKeyboard = useEffectEvent((isUp: boolean) => (isUp ? focusCallback : blurCallback)?.());
  useEffect(() => {
    const shown = Keyboard.addListener('keyboardDidShow', () => onKeyboard(true));
    const hidden = Keyboard.addListener('keyboardDidHide', () => onKeyboard(false));
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, []);
  const { confirm } = useDialogs();
  const handleDeletePic = async (index: number) => {
    // Filters by position, not by URL, so that of two equal URLs only the chosen one goes:
    // deleting index 0 of [a, b, a] leaves [b, a].
    if (await confirm('提示', '确定删除图片?')) setImages(images.filter((_, i) => i !== index));
  };
  const size = rem(56);
  return (
    <View style={styles.box}>
      <ControlledTextInput
        name={placeholder}
        placeholder={placeholder}
        value={text}
        onChange={(next) => {
          setText(next);
          setContent(next);
        }}
        multiline
        maxLength={maxLength}
        style={styles.text}
      />
      <View style={styles.pictures}>
        {images.map((url, index) => (
          <PictureTile
            key={pictureKey(images, index)}
            url={url}
            size={size}
            name={`图片${index + 1}`}
            onDelete={() => handleDeletePic(index)}
          />
        ))}
        {images.length < MAX_PICTURES ? (
          <AddTile size={size} onUploaded={(url) => setImages([...images, url])} />
        ) : null}
      </View>
    </View>
  );
}

const styles = createStyles({
  box: {
    marginTop: theme.space_md,
    padding: theme.space_md,
    gap: theme.space_md,
    borderWidth: 1,
    borderColor: theme.border_color_base,
    borderRadius: theme.radius_sm,
    backgroundColor: theme.white,
  },
  text: { height: 90, lineHeight: 24, textAlignVertical: 'top' },
  pictures: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
});
